import { Platform, View } from 'react-native';
import type { DrawingName } from '#/ui-kit/pictures';
import { Drawing } from '#/ui-kit/pictures';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { fixed } from '../routes/routes';
import type { Tab, TabIconProps, TabsProps } from './MainTabs';
import { barShadow, MainTabs, MarkedIcon, useButtonHeight } from './MainTabs';
import { homeTab, tabStacks } from './tabStacks';

const black = '#000';
const gray = '#9AA4B2';

/** The icon has black outlines and the tenant's color while its tab is open, and gray outlines otherwise. */
const icon = (name: DrawingName, size = 30, inactiveFill?: string) =>
  function TabIcon({ focused, color }: TabIconProps) {
    return (
      <MarkedIcon mark={focused && color}>
        <View style={Platform.OS === 'ios' && { bottom: -8 }}>
          <Drawing
            name={name}
            size={size}
            fill={focused ? color : (inactiveFill ?? color)}
            fillStroke={focused ? black : gray}
            isFilled={focused}
          />
        </View>
      </MarkedIcon>
    );
  };

const missions: Tab = { ...tabStacks.missions, testID: 'navigation_main_missions', icon: icon('missions') };
const goalsId = 'navigation_main_business_goals';

const standard: Record<string, Tab> = {
  Missions: missions,
  BusinessGoals: { ...tabStacks.gradingPerformance, testID: goalsId, icon: icon('grading', 30, gray) },
  Index: { ...homeTab, icon: icon('home') },
  Forms: { ...tabStacks.forms, testID: 'navigation_main_forms', icon: icon('quiz') },
  Duels: { ...tabStacks.duel, testID: 'navigation_main_duels', icon: icon('duels', 30, gray) },
};

const tradeFair: Record<string, Tab> = {
  Missions: missions,
  BusinessGoals: { ...tabStacks.businessGoals, testID: goalsId, icon: icon('achievements') },
  Index: { ...homeTab, icon: icon('home', 33) },
  Transaction: {
    ...tabStacks.transaction,
    testID: 'navigation_main_transaction',
    icon: icon('transactions', 25, gray),
  },
  Profile: { ...tabStacks.profile, title: fixed('Profil'), testID: 'navigation_main_profile', icon: icon('profile') },
};

export function ElectronicsTabs({ route }: TabsProps) {
  const { Colors } = useTheme();
  const { hasTradeFairTabs } = useTenant();
  const buttonHeight = useButtonHeight();
  const appearance = {
    tabBarActiveTintColor: Colors.PrimaryColor,
    tabBarInactiveTintColor: Colors.DefaultPageBackground,
    tabBarStyle: [barShadow, { height: 60 + buttonHeight, backgroundColor: Colors.DefaultBackground }],
  };
  return <MainTabs route={route} tabs={hasTradeFairTabs ? tradeFair : standard} screenOptions={appearance} />;
}
