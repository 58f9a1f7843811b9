import { buildThemeKey } from '#/config/theme-key';
import { browserHistory } from '#/platform/browserHistory';
import { activeRouteName } from '#/ui-kit/navigation';
import { isInDrawer } from '../drawer/menuAccess';
import { currentRoot } from '../routes/currentRoot';
import { routesAt } from '../routes/routes';
import { currentTabRoutes, openLinkedScreen, whenHomeIsOpen } from './deepLinks';
import { routeInAddress } from './routeInAddress';

const isInMenu = (route: string) => routesAt(currentRoot).some(({ name, inMenu }) => name === route && inMenu());

async function open(route: string) {
  if (currentTabRoutes().includes(route)) return openLinkedScreen({ route: 'Main', tab: route });
  const isAccessible = isInMenu(route) || (await isInDrawer(route));
  // The user may have left the home screen while the roles were loading.
  if (isAccessible && activeRouteName() === 'Index') openLinkedScreen({ route });
}

/**
 * Opens the screen that the browser's address named when the app was loaded. Anybody can write an address, so this only
 * opens what the user also finds in a tab or a menu.
 */
export function openAddress(): void {
  if (!browserHistory?.launchPath) return;
  const route = routeInAddress(browserHistory.launchPath, buildThemeKey());
  browserHistory.launchPath = '';
  if (route && route !== 'Index') whenHomeIsOpen(() => void open(route));
}
