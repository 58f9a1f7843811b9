import type { Phone } from './Phone';

/** The application is in the background for some minutes, while something happens. */
export async function leaveForAWhile(phone: Phone, happens: () => Promise<unknown>) {
  const turn = (visibility: 'hidden' | 'visible') =>
    phone.page.evaluate((state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  await turn('hidden');
  await happens();
  await phone.page.evaluate(() => {
    const now = Date.now;
    Date.now = () => now() + 6 * 60_000;
  });
  await turn('visible');
}
