/** Joins a base URL and a path with exactly one slash. */
export function combineUrls(baseUrl: string, path: string): string {
  return `${baseUrl.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
}
