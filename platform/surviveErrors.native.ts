const report = ErrorUtils.getGlobalHandler();

/**
 * From here on, an error that nobody has caught is logged, and the application goes on as a page does in a browser.
 * Otherwise Android takes all pages away and leaves an empty one, and an iPhone ends the application.
 */
export function surviveErrors(): void {
  ErrorUtils.setGlobalHandler((error) => report(error, false));
}
