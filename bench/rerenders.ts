import type { Browser } from 'playwright-core';
import { Phone } from '#/e2e/Phone';
import { missionIdOf } from '#/e2e/missionIdOf';
import { openQuiz } from './browser';

interface Fiber {
  tag: number;
  flags: number;
  child: Fiber | null;
  sibling: Fiber | null;
  alternate: Fiber | null;
}
type Counting = { rendered: number; all: number };

// Takes the place of React's developer tools. React calls them after each commit, and marks the rendered components.
function countRenders() {
  const counting: Counting = { rendered: 0, all: 0 };
  const isComponent = ({ tag }: Fiber) => [0, 1, 11, 15].includes(tag);
  const count = (part: Fiber, before: Fiber | null, isChanged: boolean) => {
    counting.all += isComponent(part) ? 1 : 0;
    counting.rendered += isComponent(part) && isChanged && (!before || part.flags & 1) ? 1 : 0;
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
      onCommitFiberRoot(_renderer: number, { current }: { current: Fiber }) {
        counting.all = 0;
        count(current, current.alternate, true);
      },
    },
  });
}

/** Returns how many components a screen has, and how many of them render after a change. */
async function countFor(phone: Phone, change: () => Promise<unknown>): Promise<Counting> {
  await phone.settle();
  const counted = () => phone.page.evaluate(() => ({ ...(globalThis as unknown as { counting: Counting }).counting }));
  const before = await counted();
  await change();
  await phone.settle();
  const after = await counted();
  await phone.close();
  return { all: before.all, rendered: after.rendered - before.rendered };
}

async function openCounted(browser: Browser, url: string): Promise<Phone> {
  const phone = await Phone.create(browser, { url, theme: 'Demo' });
  await phone.page.addInitScript(countRenders);
  return phone;
}

/** Counts what renders when the user chooses another level in a mission's ranking. */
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

/** Counts what renders when the user chooses the previous period of their performance. */
export async function countForPeriod(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.startAs('ayse');
  await phone.settle();
  await phone.open('EvoTrend');
  await phone.see('Toplam Başarım');
  return countFor(phone, () => phone.page.getByRole('radio').nth(1).click());
}

/** Counts what renders in a quiz each second. */
export async function countForSecond(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.startAs('ayse');
  // Otherwise it would still be rendering below the quiz.
  await phone.waitForHome();
  await openQuiz(phone);
  await phone.pauseClock();
  // The timer for the current second was set before the pause, and still runs in real time.
  await phone.page.waitForTimeout(1_000);
  return countFor(phone, () => phone.page.clock.runFor(1000));
}

/** Counts what renders when a user overtakes another one in a ranking. */
export async function countForPlace(browser: Browser, url: string): Promise<Counting> {
  const phone = await openCounted(browser, url);
  await phone.page.goto(`${url}/lists/page.html#ranking-100`);
  await phone.see('Person 5');
  return countFor(phone, () =>
    phone.page.evaluate(() => (globalThis as unknown as { changePlace(): void }).changePlace()),
  );
}
