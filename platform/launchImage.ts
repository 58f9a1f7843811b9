/** Takes the picture away that stands there while the application starts. */
export function hideLaunchImage(): void {
  globalThis.document?.getElementById('launch')?.remove();
}
