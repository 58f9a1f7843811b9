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

// Its only page is named like the route around it, which links rely on. The notice would hide a phone's tab bar.
LogBox.ignoreLogs(['Found screens with the same name']);

const Drawer = createDrawerNavigator<{ Main: undefined }>();

const renderContent = (props: DrawerContentComponentProps) => <DrawerContent {...props} />;

/** The side drawer around the tabs: what "Main" shows. */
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
