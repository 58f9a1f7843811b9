/** Takes the picture away that stands there while the application starts. */
export function hideLaunchImage(): void {
  globalThis.document?.getElementById('launch')?.remove();
}

/** Only phones need to know. */
export const isLaunchImageShown = (): boolean => false;
