/*
 * Puts the tabs into a side drawer and gives both the same store. The drawer's content reports a
 * change of manager mode through a callback, which writes it into the parameters of the current
 * route.
 */
import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { createDrawerNavigator } from '@react-navigation/drawer';
import { CommonActions } from '@react-navigation/native';
import { useMemo } from 'react';
import { Provider } from 'react-redux';
import { navigationRef } from '../../ui-kit/navigation';
import { useTheme } from '../../ui-kit/theme';
import { Drawer as DrawerContent } from '../drawer/Drawer';
import { currentRoot } from '../routes/currentRoot';
import { rootStore } from '../rootStore';
import { ActivityTour } from '../tour/ActivityTour';
import { hasTour } from '../tour/startTour';
import { MainScene, StaticMainScene } from './MainScene';
import type { TabsProps } from './MainTabs';

const Drawer = createDrawerNavigator<{ Main: undefined }>();

// Once manager mode has been on, every page hears when it changes.
let wasManagerModeOn = false;

/**
 * Screens look at manager mode again when the navigation state changes and their route has parameters; this
 * brings both about.
 */
function tellManagerMode(isActive: boolean) {
  // Once true, this stays true. A first call with false therefore does nothing, while false after
  // an earlier true is passed on, so pages also learn that the mode has ended. Before the
  // navigation is ready, the call sets no parameters.
  wasManagerModeOn ||= isActive;
  const route = wasManagerModeOn && navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
  if (!route) return;
  const params = { ...(route.params as object | undefined), managerStatus: isActive };
  // The source is the key of the route that gets the parameters.
  navigationRef.dispatch({ ...CommonActions.setParams(params), source: route.key });
}

const drawContent = (props: DrawerContentComponentProps) => (
  <DrawerContent {...props} onManagerStatusChanged={tellManagerMode} />
);

/** The side drawer around the tabs: what "Main" shows. */
export function MainDrawer({ route }: TabsProps) {
  const { AppTheme, Colors } = useTheme();
  // The theme alone isn't enough: the still scene, wider drawer and default overlay also need root
  // T.
  const isStatic = currentRoot === 'T' && AppTheme.includes('Velmora');
  const Scene = isStatic ? StaticMainScene : MainScene;
  // React Navigation draws a screen again when its render callback changes, so the callback is
  // kept until the scene or the route is a different one.
  const scene = useMemo(() => () => <Scene route={route} />, [Scene, route]);

  return (
    <Provider store={rootStore}>
      <Drawer.Navigator
        drawerContent={drawContent}
        screenOptions={{
          headerShown: false,
          drawerType: 'slide',
          overlayColor: isStatic ? undefined : 'transparent',
          drawerStyle: { width: isStatic ? '75%' : '60%', backgroundColor: Colors.DefaultPageBackground },
          sceneStyle: { backgroundColor: 'transparent' },
        }}
      >
        <Drawer.Screen name="Main">{scene}</Drawer.Screen>
      </Drawer.Navigator>
      {currentRoot === 'T' && hasTour(AppTheme) && <ActivityTour />}
    </Provider>
  );
}
