import { expect, it, vi } from 'vitest';
import { setupNativePhones } from './harness';
import type { View } from './Screen';

const startPhone = setupNativePhones('ios');

it('keeps the values of a leaderboard row on one line, however wide they are', async () => {
  const { fetch } = globalThis;
  let value = 16_000;
  vi.stubGlobal('fetch', async (...call: Parameters<typeof fetch>) => {
    const response = await fetch(...call);
    if (!String(call[0]).includes('/Forms/3003/Leaderboard')) return response;
    const text = await response.text();
    return new Response(
      text.replace(/(?<="EarnedValue":)\d+/g, () => String((value += 137))),
      response,
    );
  });
  const phone = startPhone('Velmora');
  await phone.startAs('ayse');
  await phone.waitForRoute('Index');
  phone.open('QuizLeaderboard', { formDetail: { FormId: 3003, FormUType: 'QUIZ' } });
  await phone.see(/^17\.\d{3} sn$/);
  vi.unstubAllGlobals();

  const { device } = phone;
  const wrapped = new Set<string>();
  for (let fontScale = 1; fontScale < 1.3; fontScale += 0.02) {
    device.reshape({ ...device.shape, fontScale });
    await phone.settle();
    // Not those of the podium, where the values may need two lines.
    const isRow = ({ flexWrap, justifyContent }: View['props']) => flexWrap === 'wrap' && justifyContent !== 'center';
    const rows = device.screen.visible().filter(({ props, children }) => isRow(props) && children.length > 1);
    expect(rows.length).toBeGreaterThan(5);
    for (const { children } of rows) {
      const places = children.map((child) => device.screen.frameOf(child).x);
      if (places.some((x, i) => i && x <= places[i - 1]!)) wrapped.add(fontScale.toFixed(2));
    }
  }
  expect([...wrapped]).toEqual([]);
});
