/** Hides the picture that covers the app while it starts. */
export function hideLaunchScreen(): void {
  globalThis.document?.getElementById('launch')?.remove();
}

/** Only matters on phones. */
export const isLaunchImageShown = (): boolean => false;
