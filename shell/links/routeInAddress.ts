/** Returns the route in "/Demo/Settings", or in "/Settings" if the web server serves one tenant at its root. */
export function routeInAddress(path: string, themeKey: string): string | null {
  const segments = path.split('/').filter(Boolean);
  if (segments[0] === themeKey) segments.shift();
  return segments.length === 1 ? (segments[0] ?? null) : null;
}
