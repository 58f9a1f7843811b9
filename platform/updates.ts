export interface UpdateOptions {
  /** Defaults to the deployment that was set when the app was built. */
  deploymentKey?: string;
  /** Asks the user before an update is downloaded. Without it, updates come without a question. */
  updateDialog?: { text: string; later: string; install: string };
}

/** Updates the JavaScript bundle of an installed app. Browsers load the newest one at each start. */
export interface Updates {
  /** Reports that the running bundle works. */
  notifyAppReady(): Promise<void>;
  /**
   * Downloads a newer bundle, which runs from the next start on. It never reloads the app: not while it is in use, and
   * not after Android has closed its activity, since the next activity would then open no dialogs.
   */
  sync(options: UpdateOptions): Promise<void>;
  /** Returns the version of a downloaded bundle, or null if the built-in one is running. */
  runningVersion(): Promise<string | null>;
  /** Leads to the newest version: opens the app's store page on phones, and reloads the page in browsers. */
  replaceVersion(storePage: string | null | undefined): Promise<void>;
}

export const updates: Updates = {
  notifyAppReady: async () => undefined,
  sync: async () => undefined,
  runningVersion: async () => null,
  async replaceVersion() {
    // Don't reload while offline: the browser would show its own error page.
    const isReached = await fetch(location.href, { cache: 'no-store' }).then(
      ({ ok }) => ok,
      () => false,
    );
    if (isReached) location.reload();
  },
};
