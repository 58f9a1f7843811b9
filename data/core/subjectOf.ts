const isPage = (name: string) => /^page(Number|Size)?$/i.test(name);

/** What a request asks about, as a text. Further pages of a list are about the same. */
export function subjectOf(payload: unknown): string {
  if (payload === undefined || payload === null) return '';
  return JSON.stringify(payload, (name, value: unknown) => (isPage(name) ? undefined : value)) ?? '';
}
