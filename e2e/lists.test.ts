import { expect, test } from 'vitest';
import { usePhones } from './harness';
import type { Phone } from './Phone';

const openPhone = usePhones();

/** A page that still slides in doesn't scroll. */
async function scrollUntil(phone: Phone, isThere: () => Promise<boolean> | boolean) {
  await phone.page.mouse.move(195, 600);
  const goOn = async () => {
    await phone.page.mouse.wheel(0, 1500);
    return isThere();
  };
  await expect.poll(goOn, { interval: 300 }).toBe(true);
}

/** Whether somebody can read this without scrolling. */
const isInSight = (phone: Phone, words: string | RegExp) =>
  phone
    .find(words)
    .boundingBox({ timeout: 1000 })
    .then((box) => !!box && box.y > 100 && box.y < 700)
    .catch(() => false);

test('Other rows begin at their top, whatever somebody has scrolled before', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  await phone.press('Görevlerim');
  await phone.press('Eğitim');
  await phone.press('primary_menu_7');
  await phone.press('Tamamlananlar');
  await phone.see(/ Telefon Hedefi$/);
  const first = await phone.find(/ Hedefi$/).innerText();
  await scrollUntil(phone, async () => !(await phone.find(first).isVisible()));
  await phone.press('Devam Edenler');
  await phone.see('Telefon Yarışı');
  await phone.press('Tamamlananlar');
  await expect.poll(() => isInSight(phone, first)).toBe(true);

  await phone.open('UserCompare');
  await phone.see('Ahmet Polat');
  await scrollUntil(phone, async () => !(await isInSight(phone, 'Ahmet Polat')));
  await phone.type('Arama', 'a');
  await expect.poll(() => isInSight(phone, 'Ahmet Polat')).toBe(true);
});

test('A next page that fails is asked for again by whoever goes on, not by the list', async () => {
  const phone = await openPhone();
  await phone.startAs('ayse');
  phone.expectComplaint(/500/);
  const asked: string[] = [];
  phone.page.on('request', (request) => request.url().includes('pageNumber=2') && asked.push(request.url()));
  await phone.control('fail', { path: 'pageNumber=2', times: 99 });
  await phone.open('TransactionDetail');
  await phone.see('Aksesuar');
  await scrollUntil(phone, () => asked.length > 0);
  // It would be asked for many times a second.
  await phone.page.waitForTimeout(1500);
  expect(asked).toHaveLength(1);
  await phone.control('clear');
  await scrollUntil(phone, () => asked.length > 1);
});
