/** The form that a link is about: both "…/duels/42" and "…?formid=42" are sent. Null when it names none. */
export function formIdOf(url: string): string | null {
  const id = /formid=([^/?&#]+)/i.exec(url)?.[1] ?? /(?:duels|forms)\/([^/?&#]+)/i.exec(url)?.[1];
  if (!id) return null;
  try {
    return decodeURIComponent(id);
  } catch {
    return null;
  }
}

/** The duel that a link leads to, where it names one. */
export const duelIdOf = (url: string | null | undefined): string | null =>
  url && /duels/i.test(url) ? formIdOf(url) : null;
