export interface UpdateOptions {
  /** Without one, the deployment that the build names. */
  deploymentKey?: string;
  /** What the person is asked before anything is installed. Without it, nobody is. */
  updateDialog?: { text: string; later: string; install: string };
}

/** Newer script bundles for installed applications. A browser always loads the newest page and needs none of it. */
export interface Updates {
  /** The running bundle has started well. */
  notifyAppReady(): Promise<void>;
  /**
   * Fetches a newer bundle of the deployment, which runs from the next start on. Nothing restarts before: not under
   * somebody's hands, and not once Android has closed the window, or the next one would open no dialogs.
   */
  sync(options: UpdateOptions): Promise<void>;
  /** The version of the running bundle, or null where the built-in one runs. */
  runningVersion(): Promise<string | null>;
  /** Leads to a version that the server still supports: on phones it is in the store, in browsers at the server. */
  replaceVersion(storePage: string | null | undefined): Promise<void>;
}

export const updates: Updates = {
  notifyAppReady: async () => undefined,
  sync: async () => undefined,
  runningVersion: async () => null,
  async replaceVersion() {
    // Without a line, the browser would put a page of its own in the application's place.
    const isReached = await fetch(location.href, { cache: 'no-store' }).then(
      ({ ok }) => ok,
      () => false,
    );
    if (isReached) location.reload();
  },
};
