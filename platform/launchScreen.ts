/** Takes the picture away that stands there while the application starts. */
export function hideLaunchScreen(): void {
  globalThis.document?.getElementById('launch')?.remove();
}

/** Only phones need to know. */
export const isLaunchImageShown = (): boolean => false;
