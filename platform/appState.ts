export type AppStateName = 'active' | 'inactive' | 'background';

const document = (globalThis as { document?: Document }).document;

export function currentAppState(): AppStateName {
  return document?.visibilityState === 'hidden' ? 'background' : 'active';
}

/** Tells when the application goes to the background and comes back. */
export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const notify = () => listener(currentAppState());
  document?.addEventListener('visibilitychange', notify);
  return () => document?.removeEventListener('visibilitychange', notify);
}

/** Tells when the user comes back to the application, and when the browser is online again. */
export function onReturn(listener: () => void): () => void {
  const stop = onAppStateChange((state) => state === 'active' && listener());
  globalThis.addEventListener('online', listener);
  return () => {
    stop();
    globalThis.removeEventListener('online', listener);
  };
}
