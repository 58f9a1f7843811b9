import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';

export { hexIsLight } from './theme/hexIsLight';

type Routes = ReactNavigation.RootParamList;

/** The names of the routes that the shell declares, or any string if it declares none. */
export type RouteName = [keyof Routes] extends [never] ? string : Extract<keyof Routes, string>;

export type RouteParams<Name extends RouteName> = Name extends keyof Routes ? Routes[Name] : object | undefined;

/** The navigation container of the mounted root. */
export const navigationRef = createNavigationContainerRef<Routes>();

// Calls are dropped while no container is mounted. Queued, they would navigate when nobody expects it any more.

export function navigate<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined));
}

/** Closes the screens above the one with this name, or opens it if it isn't open. */
export function popTo<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (navigationRef.isReady()) {
    navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined, { pop: true }));
  }
}

/** Replaces all open screens with one. */
export function reset<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (!name || !navigationRef.isReady()) return;
  const action = CommonActions.reset({ index: 0, routes: [{ name, params: params as object | undefined }] });
  // Without a target, the drawer would handle the action, since its only screen is called "Main", too.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
}

/** Closes `count` screens, beginning with the focused one. */
export function navigateBack(count = 1): void {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.pop(count));
}

export function activeRouteName(): string | undefined {
  return navigationRef.isReady() ? (navigationRef.getCurrentRoute() as { name: string } | undefined)?.name : undefined;
}

export const focusedRouteKey = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);

/**
 * Finds the uppermost open screen with this name and matching parameters. Returns what an action needs to target it.
 */
export function findRoute<Name extends RouteName>(name: Name, matches: (params: RouteParams<Name>) => boolean) {
  const { key: target, routes = [] } = (navigationRef.isReady() && navigationRef.getRootState()) || {};
  const found = routes.findLast((route) => route.name === name && matches(route.params as RouteParams<Name>));
  return found && { source: found.key, target };
}

/** Closes the screen that `findRoute` finds, but none above it. */
export function closeScreen<Name extends RouteName>(name: Name, matches: (params: RouteParams<Name>) => boolean): void {
  const route = findRoute(name, matches);
  if (route) navigationRef.dispatch({ ...StackActions.pop(), ...route });
}
