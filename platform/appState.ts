export type AppStateName = 'active' | 'inactive' | 'background';

// Some tests run screens in Node.js, without a document.
const document = (globalThis as { document?: Document }).document;
const window = document?.defaultView;

export function currentAppState(): AppStateName {
  return document?.visibilityState === 'hidden' ? 'background' : 'active';
}

/** Calls `listener` when the app goes to the background or comes back. Returns the function that stops listening. */
export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const notify = () => listener(currentAppState());
  document?.addEventListener('visibilitychange', notify);
  return () => document?.removeEventListener('visibilitychange', notify);
}

/** Calls `listener` when the user comes back to the app, and when the browser is online again. */
export function onReturn(listener: () => void): () => void {
  const stop = onAppStateChange((state) => state === 'active' && listener());
  window?.addEventListener('online', listener);
  return () => {
    stop();
    window?.removeEventListener('online', listener);
  };
}
