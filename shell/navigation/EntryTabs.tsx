/*
 * Sets up a bottom navigator with five fixed tabs. The table of tabs is built once, when the
 * module loads; on render, EntryTabs only adds the sizes that depend on the screen and hands both
 * to MainTabs. The icons ignore the color they are given and choose gold or gray from `focused`.
 */
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import type { DrawingName } from '#/ui-kit/pictures';
import { Drawing } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import type { Tab, TabIconProps, TabsProps } from './MainTabs';
import { barShadow, MainTabs, MarkedIcon, useButtonHeight } from './MainTabs';
import { homeTab, tabStacks } from './tabStacks';

const gold = '#CBA044';
const paleGold = '#DDBB61';
const gray = '#9DA4AE';

/** Gold or gray for every tenant. */
const icon = (name: DrawingName) =>
  function TabIcon({ focused }: TabIconProps) {
    return (
      <MarkedIcon mark={focused && gold}>
        <Drawing
          name={name}
          size={30}
          fillStroke={focused ? gold : gray}
          fillSecondary={focused ? paleGold : gray}
          isFilled={focused}
        />
      </MarkedIcon>
    );
  };

const { missions, businessGoals, market, userVote } = tabStacks;
/**
 * The order of the keys is the order of the tabs. `Index` must stay, because MainTabs starts
 * there.
 */
const tabs: Record<string, Tab> = {
  Missions: { ...missions, testID: 'navigation_main_missions', icon: icon('missions') },
  BusinessGoals: { ...businessGoals, testID: 'navigation_main_business_goals', icon: icon('achievements') },
  Index: { ...homeTab, icon: icon('home') },
  Market: { ...market, testID: 'navigation_main_market', icon: icon('market') },
  UserVote: { ...userVote, testID: 'navigation_main_userVote', icon: icon('outfitContest') },
};

export function EntryTabs({ route }: TabsProps) {
  const { Colors } = useTheme();
  const { height } = useScreenSize();
  const { top } = useSafeAreaInsets();
  const buttonHeight = useButtonHeight();
  // With a height of 800 and Android buttons of 48, the bar is 64 + 48 = 112 high. The icon style
  // replaces the one in MainTabs as a whole, so it must repeat `flex: 1`. A top inset of 47 gives
  // a margin of -17.
  const appearance = {
    tabBarStyle: [barShadow, { height: height * 0.08 + buttonHeight, backgroundColor: Colors.DefaultBackground }],
    tabBarIconStyle: { flex: 1, marginBottom: top > 20 ? 30 - top : 0 },
  };
  return <MainTabs route={route} tabs={tabs} screenOptions={appearance} />;
}
