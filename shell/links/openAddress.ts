import { buildThemeKey } from '#/config/theme-key';
import { browserHistory } from '#/platform/browserHistory';
import { activeRouteName } from '#/ui-kit/navigation';
import { isInDrawer } from '../drawer/menuAccess';
import { currentRoot } from '../routes/currentRoot';
import { routesAt } from '../routes/routes';
import { currentTabRoutes, openLinkedScreen, whenHomeIsOpen } from './deepLinks';
import { routeInAddress } from './routeInAddress';

/** The longest that an address may take to open its screen, once the home screen is open. */
const patienceMs = 2000;

/** Resolves with false once the user should stay on the home screen: at the first press, or after two seconds. */
const userStays = () =>
  new Promise<false>((resolve) => {
    const stay = () => resolve(false);
    setTimeout(stay, patienceMs);
    for (const press of ['pointerdown', 'keydown']) addEventListener(press, stay, { capture: true, once: true });
  });

const isInMenu = (route: string) => routesAt(currentRoot).some(({ name, inMenu }) => name === route && inMenu());

async function open(route: string) {
  if (currentTabRoutes().includes(route)) return openLinkedScreen({ route: 'Main', tab: route });
  const isAccessible = isInMenu(route) || (await Promise.race([isInDrawer(route), userStays()]));
  // A link or notification may have opened another screen while the roles were loading.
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
