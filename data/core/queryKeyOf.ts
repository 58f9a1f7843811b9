type Payload = Record<string, unknown>;

const isPageNumber = (name: string) => /^page(Number)?$/i.test(name);
const isPage = (name: string) => isPageNumber(name) || /^pageSize$/i.test(name);
/** What changes only how much of the same is shown, and in which order. */
const isViewOption = (name: string) => /^((search)?query|order(By|Type)?|expand)$/i.test(name);

function textOf(payload: unknown, isLeftOut: (name: string) => boolean): string {
  const text = JSON.stringify(payload ?? undefined, (name, value: unknown) => (isLeftOut(name) ? undefined : value));
  // A first page may be asked for without a word.
  return !text || text === '{}' ? '' : text;
}

/** What a request asks about, as a text. Further pages of a list are about the same. */
export const queryKeyOf = (payload: unknown): string => textOf(payload, isPage);

/** The same without search text, order and details: content that differs in these alone may stay until the answer. */
export const baseKeyOf = (payload: unknown): string => textOf(payload, (name) => isPage(name) || isViewOption(name));

/** The number of the page that a payload asks for. */
export function pageOf(payload: unknown): number {
  const [, page] = Object.entries((payload ?? {}) as Payload).find(([name]) => isPageNumber(name)) ?? [];
  return Number(page ?? 1);
}

/** The same request for another page. */
export function withPage(payload: unknown, page: number): unknown {
  if (pageOf(payload) === page) return payload;
  const name = Object.keys((payload ?? {}) as Payload).find(isPageNumber) ?? 'PageNumber';
  return { ...(payload as Payload), [name]: page };
}
