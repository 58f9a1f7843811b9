import type { Phone } from './Phone';

/** Puts the app in the background for some minutes, and runs `happens` meanwhile. */
export async function backgroundApp(phone: Phone, happens: () => Promise<unknown>, minutes = 6) {
  const turn = (visibility: 'hidden' | 'visible') =>
    phone.page.evaluate((state) => {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibility);
  await turn('hidden');
  await happens();
  await phone.page.evaluate((passed) => {
    const now = Date.now;
    Date.now = () => now() + passed * 60_000;
  }, minutes);
  await turn('visible');
}
