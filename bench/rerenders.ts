import type { Browser } from 'playwright-core';
import { Phone } from '#/e2e/Phone';
import { missionIdOf } from '#/e2e/missionIdOf';
import { openQuiz } from './browser';

interface Part {
  tag: number;
  flags: number;
  child: Part | null;
  sibling: Part | null;
  alternate: Part | null;
}
type Counting = { drawn: number; all: number };

// React tells its developer tools of every change, and marks the components that it has drawn.
function countDrawnParts() {
  const counting: Counting = { drawn: 0, all: 0 };
  const isComponent = ({ tag }: Part) => [0, 1, 11, 15].includes(tag);
  const count = (part: Part, before: Part | null, isChanged: boolean) => {
    counting.all += isComponent(part) ? 1 : 0;
    counting.drawn += isComponent(part) && isChanged && (!before || part.flags & 1) ? 1 : 0;
    const areChildrenChanged = isChanged && part.child !== before?.child;
    for (let child = part.child; child; child = child.sibling) {
      count(child, child.alternate, areChildrenChanged);
    }
  };
  Object.assign(globalThis, {
    counting,
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberUnmount: () => undefined,
      onCommitFiberRoot(_renderer: number, { current }: { current: Part }) {
        counting.all = 0;
        count(current, current.alternate, true);
      },
    },
  });
}

/** How many components a page has, and how many of them are drawn for one change. */
async function countFor(phone: Phone, change: () => Promise<unknown>): Promise<Counting> {
  await phone.settle();
  const counted = () => phone.page.evaluate(() => ({ ...(globalThis as unknown as { counting: Counting }).counting }));
  const before = await counted();
  await change();
  await phone.settle();
  const after = await counted();
  await phone.close();
  return { all: before.all, drawn: after.drawn - before.drawn };
}

async function openCounted(browser: Browser, url: string): Promise<Phone> {
  const phone = await Phone.open(browser, { url, theme: 'Demo' });
  await phone.page.addInitScript(countDrawnParts);
  return phone;
}

/** On a mission's page with its ranking, for another level. */
export async function countForLevel(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.startAs('ayse');
  await phone.settle();
  const name = 'Telefon Yarışı';
  await phone.open('MissionDetail', { missionInfo: { MissionId: missionIdOf(name), Name: name } });
  await phone.press('mission_detail_leaderboard');
  await phone.press('Genel Sıralama');
  return countFor(phone, () => phone.page.getByRole('radiogroup').getByText('Final', { exact: true }).click());
}

/** On the page of somebody's performance, for the period before the one in view. */
export async function countForPeriod(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.startAs('ayse');
  await phone.settle();
  await phone.open('EvoTrend');
  await phone.see('Toplam Başarım');
  return countFor(phone, () => phone.page.getByRole('radio').nth(1).click());
}

/** In a quiz, for a second that its clock goes on. */
export async function countForSecond(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.startAs('ayse');
  // It lies beneath and would still be built meanwhile.
  await phone.seeWholeHome();
  await openQuiz(phone);
  await phone.pauseClock();
  // The second that had begun before still ends in real time, and would end outside the count.
  await phone.page.waitForTimeout(1_000);
  return countFor(phone, () => phone.page.clock.runFor(1000));
}

/** In a ranking, for somebody who overtakes the one above them. */
export async function countForPlace(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.page.goto(`${url}/lists/page.html#ranking-100`);
  await phone.see('Person 5');
  return countFor(phone, () =>
    phone.page.evaluate(() => (globalThis as unknown as { changePlace(): void }).changePlace()),
  );
}
