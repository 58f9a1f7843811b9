/** Replaces a part of a native project. Fails if Expo has changed that part, or the replacement would be missing. */
export function replaceText(text: string, found: string, next: string): string {
  if (!text.includes(found)) {
    throw new Error(
      `The toolkit makes other native projects now, and this folder has to follow. They don't hold:\n${found}`,
    );
  }
  return text.replace(found, () => next);
}
