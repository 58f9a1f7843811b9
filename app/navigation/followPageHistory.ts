import { buildThemeKey } from '../../config/theme-key';
import { tellBackPress } from '../../platform/backPress';
import { pageHistory } from '../../platform/pageHistory';
import { testPage } from '../../platform/testPage';
import { Dialog } from '../../ui-kit/dialog';
import { activeRouteName, navigate, navigationRef } from '../../ui-kit/navigation';
import { stepsBack } from './stepsBack';

/** Presses the closing button of the dialog on screen, if it has one. Nothing below hears of it. */
function leaveDialog(): boolean {
  if (!Dialog?.isVisible()) return false;
  const button = Dialog.closingButton();
  if (button) Dialog.press(button);
  return true;
}

function leaveDialogByKey(event: KeyboardEvent) {
  // An open drawer would otherwise take the same key and close as well.
  if (event.key === 'Escape' && leaveDialog()) event.stopPropagation();
}

function goBack() {
  if (leaveDialog()) return;
  if (tellBackPress()) return;
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

// The address names the page and nothing else: parameters may hold what is nobody else's business.
function show() {
  const name = activeRouteName() ?? '';
  const key = buildThemeKey();
  const address = `${key && `/${key}`}/${name === 'Splash' ? '' : name}`;
  const steps = navigationRef.isReady() ? stepsBack(navigationRef.getRootState()) : 0;
  pageHistory?.show(steps + (Dialog?.isVisible() ? 1 : 0), address);
}

/** Ties the browser's back button and address bar to what is shown. Returns the function that ends it. */
export function followPageHistory(): () => void {
  if (!pageHistory) return () => undefined;
  testPage.brelliumOpen = navigate;
  const stops = [pageHistory.start(goBack), navigationRef.addListener('state', show), Dialog?.watch(show)];
  addEventListener('keyup', leaveDialogByKey, true);
  stops.push(() => removeEventListener('keyup', leaveDialogByKey, true));
  show();
  return () => stops.forEach((stop) => stop?.());
}
