import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { useMemo } from 'react';
import { LogBox } from 'react-native';
import { Provider } from 'react-redux';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { Drawer as DrawerContent } from '../drawer/Drawer';
import { currentRoot } from '../routes/currentRoot';
import { rootStore } from '../rootStore';
import { MainScene, StaticMainScene } from './MainScene';
import type { TabsProps } from './MainTabs';

// The drawer's only screen has the same name as the route around it, because links rely on both. On phones, the warning
// would cover the tab bar.
LogBox.ignoreLogs(['Found screens with the same name']);

const Drawer = createDrawerNavigator<{ Main: undefined }>();

const renderContent = (props: DrawerContentComponentProps) => <DrawerContent {...props} />;

/** The content of "Main": the drawer around the tabs. */
export function MainDrawer({ route }: TabsProps) {
  useLanguage();
  const { Colors } = useTheme();
  const { hasStillDrawer } = useTenant();
  const isStatic = currentRoot === 'T' && hasStillDrawer;
  const Scene = isStatic ? StaticMainScene : MainScene;
  const scene = useMemo(() => () => <Scene route={route} />, [Scene, route]);

  return (
    <Provider store={rootStore}>
      <Drawer.Navigator
        drawerContent={renderContent}
        screenOptions={{
          headerShown: false,
          drawerType: 'slide',
          overlayAccessibilityLabel: t('drawer_close'),
          overlayColor: isStatic ? undefined : 'transparent',
          drawerStyle: { width: isStatic ? '75%' : '60%', backgroundColor: Colors.DefaultPageBackground },
          sceneStyle: { backgroundColor: 'transparent' },
        }}
      >
        <Drawer.Screen name="Main">{scene}</Drawer.Screen>
      </Drawer.Navigator>
    </Provider>
  );
}
