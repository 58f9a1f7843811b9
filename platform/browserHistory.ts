/** Browsers keep fifty entries and drop the oldest, some of them later. */
const mostBehind = 49;

interface Entry {
  page: number;
  depth: number;
  launchPath?: string;
}

/**
 * Lets the browser's back button do what the phone's does. The page's history holds one entry for each step that
 * the application can take back, and nothing of what was shown: an entry of somebody who has signed out, or of
 * the page before it was loaded again, leads nowhere.
 */
function createBrowserHistory() {
  // Tells this load's entries from those of earlier ones.
  let page = Date.now();
  let position = 0;
  /** The first position that is still there. */
  let oldest = 0;
  let wanted = { depth: 0, address: location.pathname };
  // The start writes other addresses over it, and somebody may reload meanwhile.
  let launchPath = (history.state as Entry | null)?.launchPath ?? location.pathname;
  let isTravelling = false;
  let onBack: () => void = () => undefined;
  /** Closes what lies over the page, the topmost last. Each takes a step back of its own. */
  const covers: (() => void)[] = [];

  const entry = (depth: number): Entry => ({ page, depth, ...(launchPath && { launchPath }) });

  function settle() {
    if (isTravelling) return;
    const { address } = wanted;
    const depth = wanted.depth + covers.length;
    if (depth <= position && position === oldest && oldest > 0) {
      // There is nothing left behind this entry, so it becomes the first again.
      page = Date.now();
      position = oldest = 0;
      history.replaceState(entry(0), '', address);
    }
    if (depth < position) {
      isTravelling = true;
      history.go(Math.max(depth, oldest) - position);
      return;
    }
    while (position < depth) {
      position += 1;
      history.pushState(entry(position), '', address);
    }
    oldest = Math.max(oldest, position - mostBehind);
    const shown = history.state as Entry | null;
    if (shown?.page === page && shown.depth === position && location.pathname === address) return;
    history.replaceState(entry(position), '', address);
  }

  function arrive({ state }: PopStateEvent) {
    const arrived = state as Entry | null;
    if (arrived?.page !== page) {
      // Left over from before a reload: whoever goes back from the first page wants to leave the application.
      isTravelling = false;
      position = oldest = 0;
      history.replaceState(entry(0), '', wanted.address);
      history.back();
      return;
    }
    if (isTravelling) {
      isTravelling = false;
      position = arrived.depth;
      settle();
      return;
    }
    const steps = position - arrived.depth;
    position = arrived.depth;
    for (let step = 0; step < steps; step++) (covers.at(-1) ?? onBack)();
    // Where the application has not gone back, or only now says how far, the entries are set right.
    setTimeout(settle, 100);
  }

  return {
    start(back: () => void) {
      onBack = back;
      history.replaceState(entry(position), '', location.pathname);
      addEventListener('popstate', arrive);
      return () => removeEventListener('popstate', arrive);
    },
    /** The address that this tab was opened at. Set it to '' once somebody has been led there. */
    get launchPath() {
      return launchPath;
    },
    set launchPath(path: string) {
      launchPath = path;
      history.replaceState(entry(position), '');
    },
    /** How many steps back there are, and what the address bar shows. */
    show(depth: number, address: string) {
      wanted = { depth, address };
      settle();
    },
    /** Something opens over the page. Returns the function that says that it has gone. */
    cover(close: () => void) {
      covers.push(close);
      settle();
      return () => {
        covers.splice(covers.indexOf(close), 1);
        settle();
      };
    },
    /** Closes the topmost thing over the page; false when there is none. */
    uncover(): boolean {
      const close = covers.at(-1);
      close?.();
      return !!close;
    },
  };
}

export type BrowserHistory = ReturnType<typeof createBrowserHistory>;

export const browserHistory: BrowserHistory | null =
  typeof window === 'undefined' || !('history' in globalThis) ? null : createBrowserHistory();
