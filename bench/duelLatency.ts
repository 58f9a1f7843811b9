import type { Browser } from 'playwright-core';
import { Phone } from '#/e2e/Phone';

type Times = { press: number; received: number; shown: number };
const noted = (phone: Phone) => phone.page.evaluate(() => ({ ...(globalThis as unknown as { noted: Times }).noted }));

/** Notes when the user presses an option, when both answers arrive, and when the opponent's picture is visible. */
function noteAnswers() {
  const times: Times = { press: 0, received: 0, shown: 0 };
  const now = () => performance.timeOrigin + performance.now();
  const look = () => {
    if (document.querySelector('[role="radio"] img')) times.shown = now();
    else requestAnimationFrame(look);
  };
  const listen = ({ data }: MessageEvent) => {
    if (!String(data).includes('answer_stats')) return;
    times.received = now();
    look();
  };
  class Watched extends WebSocket {
    constructor(url: string | URL, protocols?: string | string[]) {
      super(url, protocols);
      this.addEventListener('message', listen);
    }
  }
  document.addEventListener('click', () => (times.press = now()), true);
  Object.assign(globalThis, { noted: times, WebSocket: Watched });
}

/** Returns the milliseconds from a press until the opponent's phone receives the answer, and until it shows it. */
export async function answerLatency(browser: Browser, url: string): Promise<{ received: number; shown: number }> {
  const [ayse, kemal] = [
    await Phone.create(browser, { url, theme: 'Demo' }),
    await Phone.create(browser, { url, theme: 'Demo' }),
  ];
  for (const { page } of [ayse, kemal]) await page.addInitScript(noteAnswers);
  await Promise.all([ayse.startAs('ayse'), kemal.startAs('kemal')]);
  await ayse.control('reset');
  await ayse.control('duel', { from: 'kemal', to: 'ayse' });
  await ayse.open('StartDuelDetail');
  await ayse.press('Davetler');
  await ayse.press('Kabul Et');
  await kemal.open('Quiz', { formDetail: { FormUType: 'DUEL' } });
  const latencies: { received: number; shown: number }[] = [];
  for (let question = 1; question <= 4; question++) {
    await Promise.all([ayse.see(new RegExp(`^${question}/5$`)), kemal.see(new RegExp(`^${question}/5$`))]);
    await kemal.page.getByRole('radio').first().click();
    await kemal.see('Rakibinin Cevabı Bekleniyor..');
    await ayse.page.getByRole('radio').first().click();
    await kemal.page.locator('[role="radio"] img').first().waitFor();
    const { press } = await noted(ayse);
    const { received, shown } = await noted(kemal);
    latencies.push({ received: received - press, shown: shown - press });
  }
  // Otherwise the next measurement would be told the result of this duel.
  await ayse.control('reset');
  await Promise.all([ayse.close(), kemal.close()]);
  return latencies.reduce((best, one) => (one.shown < best.shown ? one : best));
}
