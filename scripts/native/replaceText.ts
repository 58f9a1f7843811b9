/** Replaces a part of a native project. Fails if Expo has changed that part, or the replacement would be missing. */
export function replaceText(text: string, found: string, next: string): string {
  if (!text.includes(found)) {
    throw new Error(
      `Expo's template for native projects has changed. Adapt the plugin in scripts/native/ that replaces:\n${found}`,
    );
  }
  return text.replace(found, () => next);
}
