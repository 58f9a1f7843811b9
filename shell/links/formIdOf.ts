/** Returns the id of the form in a link: the server sends both "…/duels/42" and "…?formid=42". */
export function formIdOf(url: string): string | null {
  const id = /formid=([^/?&#]+)/i.exec(url)?.[1] ?? /(?:duels|forms)\/([^/?&#]+)/i.exec(url)?.[1];
  if (!id) return null;
  try {
    return decodeURIComponent(id);
  } catch {
    return null;
  }
}

export const duelIdOf = (url: string | null | undefined): string | null =>
  url && /duels/i.test(url) ? formIdOf(url) : null;
