import { afterAll, beforeAll, describe, it } from 'vitest';
import { answerTo } from './answerTo';
import { differences } from './differences';
import { closeFirm, openFirm, settled, startAfresh } from './firm';
import { mayDiffer } from './mayDiffer';
import type { OpenPage } from './OpenPage';
import { findPages, type KnownPage } from './pages';
import { sendings, untriedSendings } from './sendings';

const advice = `
What was sent has changed this on the server, and nobody has told the page. Either the row of the request that writes
doesn't name it, changing(post(…), 'balance'), or that of the request that reads it, telling(get(…), 'balance'), or the
page keeps it elsewhere. Where no page shows it, e2e/afresh/mayDiffer.ts says so.`;

const used = new Set<string>();

/** What a page holds and would not hold if it were opened afresh: the first difference of each value. */
function outdatedIn(page: OpenPage, fresh: OpenPage): string[] {
  const slices = Object.entries(page.values).flatMap(([slice, values]) =>
    Object.entries(values).map(([name, value]) => ({ name, value, freshly: fresh.values[slice]?.[name] })),
  );
  return slices.flatMap(({ name, value, freshly }) => {
    const found = differences(value, freshly, name).filter((text) => {
      const reasons = Object.keys(mayDiffer).filter((key) => `${page.name} ${text}`.startsWith(key));
      for (const key of reasons) used.add(key);
      return !reasons.length;
    });
    const [first] = found;
    const more = found.length > 1 ? ` (and ${found.length - 1} more)` : '';
    return first ? [`"${page.name}" shows ${first}${more}`] : [];
  });
}

/**
 * Whatever somebody does, a page is what it would be if it were opened afresh: each page is opened, its lists are
 * scrolled on, and it lies behind others while something happens. Once it is in front again, the same page is opened
 * beside it, and both have to hold the same.
 */
export function provePages(username: string): void {
  let pages: readonly KnownPage[];

  beforeAll(async () => {
    await openFirm();
    pages = await findPages();
  });
  afterAll(closeFirm);

  async function compare(prepare: () => Promise<() => unknown>): Promise<void> {
    await startAfresh(username);
    const happen = await prepare();
    const params = await Promise.all(pages.map((page) => page.findParams()));
    const open = () => pages.map((page, i) => page.open(params[i]));

    const left = open();
    await scrollToEnd(left);
    for (const page of left) page.goBehind();
    await happen();
    await settled();
    for (const page of left) page.comeBack();
    await scrollToEnd(left);
    const fresh = open();
    await scrollToEnd(fresh);

    const found = left.flatMap((page, i) => outdatedIn(page, fresh[i] as OpenPage));
    for (const page of [...fresh, ...left]) page.close();
    await settled();
    if (found.length) throw new Error(`\n${found.join('\n')}\n${advice}`);
  }

  describe('A page is what it would be if it were opened afresh', () => {
    it('when nothing was sent', () => compare(async () => () => undefined));

    it.each(sendings.map((sending) => [sending.words, sending] as const))('after %s', (_words, { request, prepare }) =>
      compare(async () => {
        const payload = (await prepare()) as never;
        return () => answerTo(request, payload);
      }),
    );
  });

  it('Whatever can be sent is tried, or left out with a reason', () => {
    const missing = untriedSendings();
    if (missing.length) throw new Error(`e2e/afresh/sendings.ts doesn't say what is sent with ${missing.join(', ')}.`);
  });

  it('What may differ still does', () => {
    const vain = Object.keys(mayDiffer).filter((key) => !used.has(key));
    if (vain.length) throw new Error(`Take out of e2e/afresh/mayDiffer.ts what no longer differs: ${vain.join('; ')}`);
  });
}

/** As people do: each list asks for its next page until there is none. */
async function scrollToEnd(pages: readonly OpenPage[]): Promise<void> {
  do await settled();
  while (pages.filter((page) => page.scrollOn()).length > 0);
}
