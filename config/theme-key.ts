interface Page {
  querySelector(selector: string): { content?: string } | null;
}

/**
 * Returns the theme key of this build, or an empty string. In browsers one build serves all tenants, so the page
 * contains the key. Phones and Node.js use APP_THEME.
 */
export function buildThemeKey(): string {
  const page = (globalThis as { document?: Page }).document;
  const carried = page?.querySelector?.('meta[name="app-theme"]')?.content;
  // Only variables named EXPO_PUBLIC_… get into a bundle, so metro.config.js copies APP_THEME to one.
  return carried || process.env.EXPO_PUBLIC_APP_THEME || process.env.APP_THEME || '';
}
