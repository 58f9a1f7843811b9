export type AppStateName = 'active' | 'inactive' | 'background';

const document = (globalThis as { document?: Document }).document;

export function currentAppState(): AppStateName {
  return document?.visibilityState === 'hidden' ? 'background' : 'active';
}

/** Tells when the application goes to the background and comes back. */
export function onAppStateChange(listener: (state: AppStateName) => void): () => void {
  const tell = () => listener(currentAppState());
  document?.addEventListener('visibilitychange', tell);
  return () => document?.removeEventListener('visibilitychange', tell);
}
