/** Fails where the toolkit's own text has changed: what was to stand there would otherwise be missing without a word. */
export function replaceText(text: string, found: string, next: string): string {
  if (!text.includes(found)) {
    throw new Error(`The native project has changed with the toolkit, and no longer holds:\n${found}`);
  }
  return text.replace(found, () => next);
}
