/** The absolute address of a path under a base address, with exactly one slash between them. */
export function combineUrls(baseUrl: string, path: string): string {
  return `${baseUrl.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
}
