import type { NavigationProp, RouteProp } from '@react-navigation/native';

// Interfaces merge: each feature declares the parameters of its own routes in a file `routes.ts`, and everybody's
// `navigate` knows them all. A mapped type, because the navigation library refuses interfaces as lists of routes.
export type RouteList = { [R in keyof ReactNavigation.RootParamList]: ReactNavigation.RootParamList[R] };

/** What the navigator gives a page. */
export interface ScreenProps<R extends keyof RouteList> {
  navigation: NavigationProp<RouteList, R>;
  route: RouteProp<RouteList, R>;
}

/** What the home page is opened with, and whatever leads there. */
export interface MainParams {
  /** The server's verdict on this version of the application. */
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
