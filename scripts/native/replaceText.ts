/** Fails where the toolkit's own text has changed: what belongs there would be missing without a word. */
export function replaceText(text: string, found: string, next: string): string {
  if (!text.includes(found)) {
    throw new Error(
      `The toolkit makes other native projects now, and this folder has to follow. They don't hold:\n${found}`,
    );
  }
  return text.replace(found, () => next);
}
