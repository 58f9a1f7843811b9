type Listener = () => boolean;

const listeners: Listener[] = [];

/**
 * Asks the listener first when somebody presses the phone's or the browser's back button; the latest one comes
 * first. It answers whether it has dealt with the press.
 */
export function onBackPress(listener: Listener): () => void {
  listeners.push(listener);
  return () => void listeners.splice(listeners.indexOf(listener), 1);
}

/** For the page's own history: a phone asks by itself. */
export function tellBackPress(): boolean {
  return [...listeners].reverse().some((listener) => listener());
}
