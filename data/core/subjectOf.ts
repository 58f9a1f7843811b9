type Payload = Record<string, unknown>;

const isPage = (name: string) => /^page(Number|Size)?$/i.test(name);
/** What changes only how much of the same is shown, and in which order. */
const narrows = (name: string) => /^((search)?query|order(By|Type)?|expand)$/i.test(name);

function textOf(payload: unknown, isLeftOut: (name: string) => boolean): string {
  const asked = JSON.stringify(payload ?? undefined, (name, value: unknown) => (isLeftOut(name) ? undefined : value));
  // A first page may be asked for without a word.
  return !asked || asked === '{}' ? '' : asked;
}

/** What a request asks about, as a text. Further pages of a list are about the same. */
export const subjectOf = (payload: unknown): string => textOf(payload, isPage);

/** The same without search text, order and details: content that differs in these alone may stay until the answer. */
export const topicOf = (payload: unknown): string => textOf(payload, (name) => isPage(name) || narrows(name));

/** The number of the page that a payload asks for, as it is written there. */
export function pageOf(payload: unknown): string {
  const [, page] = Object.entries((payload ?? {}) as Payload).find(([name]) => /^page(Number)?$/i.test(name)) ?? [];
  return String(page ?? 1);
}

export function withFirstPage(payload: unknown): unknown {
  if (pageOf(payload) === '1') return payload;
  const entries = Object.entries(payload as Payload);
  return Object.fromEntries(entries.map(([name, value]) => [name, /^page(Number)?$/i.test(name) ? 1 : value]));
}
