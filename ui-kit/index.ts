export * from './base';
export { activeRouteName, hexIsLight, navigate, navigateBack, navigationRef, reset, type RouteName } from './navigation';
export * from './theme';
