import type { Phone } from './Phone';

/** Puts the app in the background for some minutes, and runs the task meanwhile. */
export async function backgroundApp(phone: Phone, task: () => Promise<unknown>, minutes = 6) {
  const setVisibility = (visibility: 'hidden' | 'visible') =>
    phone.page.evaluate((state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  await setVisibility('hidden');
  await task();
  await phone.page.evaluate((passed) => {
    const now = Date.now;
    Date.now = () => now() + passed * 60_000;
  }, minutes);
  await setVisibility('visible');
}
