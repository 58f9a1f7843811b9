import type { Browser } from 'playwright-core';
import { Phone } from '#/e2e/Phone';
import { missionIdOf } from '#/e2e/missionIdOf';
import { median } from './inTheBrowser';

/** Milliseconds from pressing the missions tab until the server's answer is there, and until its cards can be read. */
async function openMissions(): Promise<{ answer: number; cards: number }> {
  const start = performance.now();
  document.querySelector<HTMLElement>('[data-testid="navigation_main_missions"]')?.click();
  while (!document.body.innerText.includes('Takımlar Yarışıyor')) {
    await new Promise(requestAnimationFrame);
  }
  const cards = performance.now() - start;
  const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  const answers = calls.filter(({ name }) => name.includes('/Users/Current/Missions'));
  return { answer: Math.max(...answers.map(({ responseEnd }) => responseEnd)) - start, cards };
}

/** Opens the missions of somebody who has just started the application. */
export async function measureMissions(browser: Browser, url: string, rounds: number) {
  const times = { answer: [] as number[], cards: [] as number[] };
  for (let i = 0; i < rounds; i++) {
    const phone = await Phone.open(browser, { url, theme: 'Demo' });
    await phone.startAs('ayse');
    await phone.settle();
    const { answer, cards } = await phone.page.evaluate(openMissions);
    times.answer.push(answer);
    times.cards.push(cards);
    await phone.close();
  }
  return { answer: median(times.answer), cards: median(times.cards) };
}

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

/** How many components a mission's page has with its ranking, and how many are drawn when the level changes. */
export async function countForLevel(browser: Browser, url: string): Promise<Counting> {
  const phone = await Phone.open(browser, { url, theme: 'Demo' });
  await phone.page.addInitScript(countDrawnParts);
  await phone.startAs('ayse');
  await phone.settle();
  const name = 'Telefon Yarışı';
  await phone.open('MissionDetail', { missionInfo: { MissionId: missionIdOf(name), Name: name } });
  await phone.press('mission_detail_leaderboard');
  await phone.press('Genel Sıralama');
  await phone.settle();
  const counted = () => phone.page.evaluate(() => ({ ...(globalThis as unknown as { counting: Counting }).counting }));
  const before = await counted();
  await phone.page.getByRole('menu').getByText('Final', { exact: true }).click();
  await phone.settle();
  const after = await counted();
  await phone.close();
  return { all: before.all, drawn: after.drawn - before.drawn };
}
