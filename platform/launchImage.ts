/** Takes the picture away that a phone shows while the application starts. A browser has none. */
export function hideLaunchImage(): void {}
