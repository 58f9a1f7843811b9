const isPage = (name: string) => /^page(Number|Size)?$/i.test(name);

/** What a request asks about, as a text. Further pages of a list are about the same. */
export function subjectOf(payload: unknown): string {
  const asked = JSON.stringify(payload ?? undefined, (name, value: unknown) => (isPage(name) ? undefined : value));
  // A first page may be asked for without a word.
  return !asked || asked === '{}' ? '' : asked;
}
