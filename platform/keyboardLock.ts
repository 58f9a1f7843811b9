const locks = new Set<() => unknown>();

function isLocked({ key, type, target }: KeyboardEvent): boolean {
  const isField = target instanceof Element && !!target.closest('input, textarea');
  // Let a press end that has already begun, and let the user type on.
  const acts = type === 'keyup' ? key === 'Escape' : key === 'Enter' || key === 'Escape' || (key === ' ' && !isField);
  return [...locks].some((areaOf) => {
    const area = areaOf();
    // The user may leave a locked area with Tab.
    return area instanceof Element ? acts && area.contains(target as Node) : acts || key === 'Tab';
  });
}

function keepOut(event: KeyboardEvent) {
  if (!isLocked(event)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

// Registered when the module loads, to get each event before other listeners.
if (typeof document !== 'undefined') {
  addEventListener('keydown', keepOut, true);
  addEventListener('keyup', keepOut, true);
}

/**
 * Blocks the keys that press or close something in an area, or everywhere if `areaOf` returns none. Returns the
 * function that ends this.
 */
export function lockKeyboard(areaOf: () => unknown): () => void {
  locks.add(areaOf);
  return () => void locks.delete(areaOf);
}
