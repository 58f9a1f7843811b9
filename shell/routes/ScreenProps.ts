import type { NavigationProp, RouteProp } from '@react-navigation/native';

// Interfaces merge, so every feature declares its route parameters in its own `routes.ts`. React Navigation doesn't
// accept an interface as a list of routes, hence the mapped type.
export type RouteList = { [R in keyof ReactNavigation.RootParamList]: ReactNavigation.RootParamList[R] };

export interface ScreenProps<R extends keyof RouteList> {
  navigation: NavigationProp<RouteList, R>;
  route: RouteProp<RouteList, R>;
}

export interface MainParams {
  /** The server's answer to whether it still supports this version of the app. */
  versionCode?: number | string | null;
}

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Main: MainParams | undefined;
      Index: MainParams | undefined;
    }
  }
}
