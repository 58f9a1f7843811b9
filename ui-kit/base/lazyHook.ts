import { useEffect, useState } from 'react';

// The device may only be offline for a while.
const retryMs = 3000;

/** Returns a hook that loads a large module when it is first used. The hook returns null until that has loaded. */
export function lazyHook<T extends object>(load: () => Promise<T>): (() => T | null) & { prefetch(): void } {
  let loaded: T | null = null;
  let loading: Promise<T> | null = null;
  const loadOnce = async () => {
    try {
      loaded = await (loading ??= load());
    } catch (error) {
      loading = null;
      console.warn('Could not load a module', error);
    }
    return loaded;
  };

  function useLazy() {
    const [value, setValue] = useState(() => loaded);
    useEffect(() => {
      if (value) return undefined;
      let isWanted = true;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const attempt = async () => {
        const found = await loadOnce();
        if (!isWanted) return;
        if (found) setValue(() => found);
        else timer = setTimeout(() => void attempt(), retryMs);
      };
      void attempt();
      return () => {
        isWanted = false;
        clearTimeout(timer);
      };
    }, [value]);
    return value;
  }
  return Object.assign(useLazy, { prefetch: () => void loadOnce() });
}
