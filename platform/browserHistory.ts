/** Browsers keep 50 entries, the current one included. Some drop older ones later. */
const maxEntriesBehind = 49;

interface Entry {
  page: number;
  depth: number;
  launchPath?: string;
}

/**
 * Makes the browser's back button work like a phone's. The history has one entry for each step back that the app
 * offers, or fewer until the next press. Entries don't say what was on the screen, so those of earlier users or page
 * loads open nothing.
 */
function createBrowserHistory() {
  // Tells the entries of this page load from earlier ones.
  let page = Date.now();
  let position = 0;
  /** The first position that the browser surely still has. */
  let oldest = 0;
  /** The last position that has an entry. After "back", it is above the current one. */
  let newest = 0;
  /** The length of the history after the app's last change. Links in embedded pages add entries of their own. */
  let length = history.length;
  /** Whether the user has gone back since the last press. */
  let hasGoneBack = false;
  let wanted = { depth: 0, address: location.pathname };
  // Kept in the entry, because the app replaces the address while it starts, and the user may reload meanwhile.
  let launchPath = (history.state as Entry | null)?.launchPath ?? location.pathname;
  let isTravelling = false;
  let onBack: () => void = () => undefined;
  /** The functions that close the layers above the screen, in the order of opening. Each layer has a history entry. */
  const layers: (() => void)[] = [];

  /** How many entries the app needs behind the current one. */
  const wantedDepth = () => wanted.depth + layers.length;
  const entry = (depth: number): Entry => ({ page, depth, ...(launchPath && { launchPath }) });

  /** Makes the current entry the first one. The app treats all others like those of an earlier page load. */
  function startAgainHere() {
    page = Date.now();
    position = oldest = newest = 0;
    length = history.length;
    history.replaceState(entry(0), '', wanted.address);
  }

  function settle() {
    if (isTravelling) return;
    const { address } = wanted;
    const depth = wantedDepth();
    // The browser has no earlier entries of the app.
    const isAtOldest = depth <= position && position === oldest && oldest > 0;
    // After links in an embedded page, `history.go` may only move that page, without an event for this one.
    const hasFollowedLinks = depth < position && history.length !== length;
    if (isAtOldest || hasFollowedLinks) startAgainHere();
    // Browsers skip entries that a page adds without a press: Safari ten seconds after the last one, Chrome after "back".
    // They skip earlier ones, too, and "back" would leave the app. So until the next press, use the entries that exist.
    const isPressed = !hasGoneBack && navigator.userActivation?.isActive !== false;
    const target = depth < position ? Math.max(depth, oldest) : Math.min(depth, isPressed ? position : newest);
    if (target !== position) {
      isTravelling = true;
      history.go(target - position);
      return;
    }
    // The first entry is worth a try, unless the user hasn't pressed anything yet. Then all browsers would skip it.
    const canAddFirst = navigator.userActivation?.hasBeenActive !== false;
    while (position < depth && (isPressed || (position === 0 && canAddFirst))) {
      newest = position += 1;
      history.pushState(entry(position), '', address);
      length = history.length;
    }
    oldest = Math.max(oldest, position - maxEntriesBehind);
    const shown = history.state as Entry | null;
    if (shown?.page === page && shown.depth === position && location.pathname === address) return;
    history.replaceState(entry(position), '', address);
  }

  function handlePopState({ state }: PopStateEvent) {
    const arrived = state as Entry | null;
    let steps = 1;
    if (arrived?.page === page) {
      steps = position - arrived.depth;
      position = arrived.depth;
    } else if (isTravelling || wantedDepth() > 0) {
      // The user wasn't on the first screen: its inner screens have no entries yet, or the browser has skipped them.
      startAgainHere();
    } else {
      // This entry is older than the last reload: the user has gone back from the first screen, so leave the app.
      history.replaceState(entry(0), '', wanted.address);
      history.back();
      return;
    }
    if (isTravelling) {
      isTravelling = false;
      settle();
      return;
    }
    hasGoneBack = true;
    for (let step = 0; step < steps; step++) (layers.at(-1) ?? onBack)();
    // The app may refuse to go back, or report its new depth late. Then the entries need a correction.
    setTimeout(settle, 100);
  }

  function handleClick() {
    hasGoneBack = false;
    settle();
  }

  /** After "back" from another site, browsers restore the page as it was, even if the user has signed out since. */
  function handlePageShow({ persisted }: PageTransitionEvent) {
    if (!persisted) return;
    // The reload may take a while, and the old page would still work.
    document.documentElement.style.display = 'none';
    location.reload();
  }

  return {
    start(back: () => void) {
      onBack = back;
      history.replaceState(entry(position), '', location.pathname);
      addEventListener('popstate', handlePopState);
      addEventListener('pageshow', handlePageShow);
      addEventListener('click', handleClick, true);
      return () => {
        removeEventListener('popstate', handlePopState);
        removeEventListener('pageshow', handlePageShow);
        removeEventListener('click', handleClick, true);
      };
    },
    /** The path that this tab was opened with. Set it to '' once the app has opened that screen. */
    get launchPath() {
      return launchPath;
    },
    set launchPath(path: string) {
      launchPath = path;
      history.replaceState(entry(position), '');
    },
    /** Sets how many steps back the app offers, and the path in the address bar. */
    show(depth: number, address: string) {
      wanted = { depth, address };
      settle();
    },
    /** Adds a layer that the back button closes first. Call the returned function when it has closed. */
    addLayer(close: () => void) {
      layers.push(close);
      settle();
      return () => {
        layers.splice(layers.indexOf(close), 1);
        settle();
      };
    },
    /** Closes the topmost layer. Returns false if there is none. */
    closeTopLayer(): boolean {
      const close = layers.at(-1);
      close?.();
      return !!close;
    },
  };
}

export type BrowserHistory = ReturnType<typeof createBrowserHistory>;

export const browserHistory: BrowserHistory | null =
  typeof window === 'undefined' || !('history' in globalThis) ? null : createBrowserHistory();
