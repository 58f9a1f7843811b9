interface Page {
  querySelector(selector: string): { content?: string } | null;
}

/**
 * The tenant key of this build, or an empty text when none was given. One browser build serves every tenant, so
 * there the page carries the key; phones and Node.js take it from the build value APP_THEME.
 */
export function buildThemeKey(): string {
  const page = (globalThis as { document?: Page }).document;
  const carried = page?.querySelector?.('meta[name="app-theme"]')?.content;
  // Bundles only get values named EXPO_PUBLIC_…; the build hands APP_THEME on under that name.
  return carried || process.env.EXPO_PUBLIC_APP_THEME || process.env.APP_THEME || '';
}
