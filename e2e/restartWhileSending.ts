import type { Route } from 'playwright-core';
import type { Phone } from './Phone';

/** Presses a button, and restarts the app after the server has handled the request, but before its response arrives. */
export async function restartWhileSending(phone: Phone, button: string, path: string): Promise<void> {
  const isHandled = new Promise<void>((resolve) => {
    const keepResponse = async (route: Route) => {
      if (['GET', 'OPTIONS'].includes(route.request().method())) return route.fallback();
      await route.fetch();
      resolve();
    };
    void phone.page.route(`**${path}`, keepResponse);
  });
  await phone.press(button);
  await isHandled;
  await phone.start();
  await phone.waitForRoute('Index');
  // Not before: Playwright would send the request again.
  await phone.page.unrouteAll();
}
