import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';

export { hexIsLight } from './theme/hexIsLight';

type Routes = ReactNavigation.RootParamList;

/** The routes that the shell has declared; any name as long as it has declared none. */
export type RouteName = [keyof Routes] extends [never] ? string : Extract<keyof Routes, string>;

export type RouteParams<Name extends RouteName> = Name extends keyof Routes ? Routes[Name] : object | undefined;

/** The container of whichever root is mounted. */
export const navigationRef = createNavigationContainerRef<Routes>();

// Calls before the container is there are dropped, not kept: nobody waits for them any more.

export function navigate<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined));
}

/** Closes what lies above the page of this name, or opens it where there is none. */
export function popTo<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (navigationRef.isReady()) {
    navigationRef.dispatch(CommonActions.navigate(name, params as object | undefined, { pop: true }));
  }
}

/** Replaces everything that is open by one route. */
export function reset<Name extends RouteName>(name: Name, params?: RouteParams<Name>): void {
  if (!name || !navigationRef.isReady()) return;
  const action = CommonActions.reset({ index: 0, routes: [{ name, params: params as object | undefined }] });
  // Without a target the drawer, whose only page is called "Main" too, would take it for itself.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
}

/** Closes so many screens, starting in the stack that shows the focused one. */
export function navigateBack(count = 1): void {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.pop(count));
}

export function activeRouteName(): string | undefined {
  return navigationRef.isReady() ? (navigationRef.getCurrentRoute() as { name: string } | undefined)?.name : undefined;
}

/** The route of the page that people see. */
export const focusedRouteKey = () => (navigationRef.isReady() ? navigationRef.getCurrentRoute()?.key : undefined);

/** Where the last page of a name lies that was opened with what fits, as actions want to know it. */
export function findRoute<Name extends RouteName>(name: Name, fits: (params: RouteParams<Name>) => boolean) {
  const { key: target, routes = [] } = (navigationRef.isReady() && navigationRef.getRootState()) || {};
  const found = routes.findLast((route) => route.name === name && fits(route.params as RouteParams<Name>));
  return found && { source: found.key, target };
}

/** Closes that page. What somebody has opened above it stays. */
export function closeScreen<Name extends RouteName>(name: Name, fits: (params: RouteParams<Name>) => boolean): void {
  const place = findRoute(name, fits);
  if (place) navigationRef.dispatch({ ...StackActions.pop(), ...place });
}
