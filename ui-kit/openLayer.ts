import { createContext, use, useEffect, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { signal } from '#/platform/signal';
import { systemWindows } from '#/platform/systemWindows';

const application = {};

/** The window that a component lies in. */
export const WindowAround = createContext<object>(application);

/** The one that is open over each window. */
const openOver = new Map<object, object>();
const leaving = new Map<object, ReturnType<typeof setTimeout>>();
const fadeMs = 500;
const opened = signal();

function setOpen(around: object, layer: object | null) {
  if (layer) openOver.set(around, layer);
  else openOver.delete(around);
  opened.send();
}

function watch(watcher: () => void) {
  const stops = [systemWindows.listen(watcher), opened.listen(watcher)];
  return () => stops.forEach((stop) => stop());
}

const isTaken = (around: object) => openOver.has(around) || systemWindows.get() > 0;

/**
 * True once a layer may open. An iPhone never shows one that is opened beside another, or before that has faded: so
 * they take turns there.
 */
export function useTurn(layer: object, isWanted: boolean): boolean {
  const around = use(WindowAround);
  const isOpen = useSyncExternalStore(
    watch,
    () => openOver.get(around) === layer,
    () => false,
  );
  const mustWait = useSyncExternalStore(
    watch,
    () => isTaken(around),
    () => false,
  );
  useEffect(() => {
    if (isWanted && !mustWait && Platform.OS === 'ios') setOpen(around, layer);
  }, [around, layer, isWanted, mustWait]);
  useEffect(() => {
    if (!isWanted || Platform.OS !== 'ios') return;
    clearTimeout(leaving.get(layer));
    return () => {
      const leave = () => openOver.get(around) === layer && setOpen(around, null);
      // Its owner may have asked for the same turn, and only one end can be taken back.
      clearTimeout(leaving.get(layer));
      leaving.set(layer, setTimeout(leave, fadeMs));
    };
  }, [around, layer, isWanted]);
  return isWanted && (isOpen || Platform.OS !== 'ios');
}
