type Payload = Record<string, unknown>;

const isPageNumber = (name: string) => /^page(Number)?$/i.test(name);
const isPage = (name: string) => isPageNumber(name) || /^pageSize$/i.test(name);
/** These only change how much of the same data is shown, and in which order. */
const isViewOption = (name: string) => /^((search)?query|order(By|Type)?|expand)$/i.test(name);

function textOf(payload: unknown, isLeftOut: (name: string) => boolean): string {
  const text = JSON.stringify(payload ?? undefined, (name, value: unknown) => (isLeftOut(name) ? undefined : value));
  // The first page may be requested without any payload.
  return !text || text === '{}' ? '' : text;
}

/** Identifies a query by its request and payload. All pages of a list have the same key. */
export const queryKeyOf = (rootType: string, payload: unknown): string => `${rootType}|${textOf(payload, isPage)}`;

/** The query key without view options. If only these differ, the old data stays visible while loading. */
export const baseKeyOf = (rootType: string, payload: unknown): string =>
  `${rootType}|${textOf(payload, (name) => isPage(name) || isViewOption(name))}`;

/** The number of the page that a payload requests. */
export function pageOf(payload: unknown): number {
  const [, page] = Object.entries((payload ?? {}) as Payload).find(([name]) => isPageNumber(name)) ?? [];
  return Number(page ?? 1);
}

/** Returns the payload for another page. */
export function withPage(payload: unknown, page: number): unknown {
  if (pageOf(payload) === page) return payload;
  const name = Object.keys((payload ?? {}) as Payload).find(isPageNumber) ?? 'PageNumber';
  return { ...(payload as Payload), [name]: page };
}
