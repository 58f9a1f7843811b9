import { useEffect, useState } from 'react';

/** A hook for what is too large to wait for at the start: null until that is there. It is loaded once, when first used. */
export function loadedLater<T extends object>(load: () => Promise<T>): () => T | null {
  let loaded: T | null = null;
  let loading: Promise<T> | null = null;
  const loadOnce = async () => {
    try {
      loaded = await (loading ??= load());
    } catch (error) {
      // Whoever uses it next tries again.
      loading = null;
      console.warn('A part of the application could not be loaded', error);
    }
    return loaded;
  };

  return function useLoaded() {
    const [value, setValue] = useState(() => loaded);
    useEffect(() => {
      if (value) return undefined;
      let isWanted = true;
      void loadOnce().then((found) => isWanted && setValue(() => found));
      return () => {
        isWanted = false;
      };
    }, [value]);
    return value;
  };
}
