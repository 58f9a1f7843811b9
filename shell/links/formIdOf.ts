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
