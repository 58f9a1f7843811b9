const locks = new Set<() => unknown>();

function isLocked({ key, type, target }: KeyboardEvent): boolean {
  const isField = target instanceof Element && !!target.closest('input, textarea');
  // A press that has begun may end, and whoever is typing goes on typing.
  const acts = type === 'keyup' ? key === 'Escape' : key === 'Enter' || key === 'Escape' || (key === ' ' && !isField);
  return [...locks].some((areaOf) => {
    const area = areaOf();
    // The way out of an area stays free.
    return area instanceof Element ? acts && area.contains(target as Node) : acts || key === 'Tab';
  });
}

function keepOut(event: KeyboardEvent) {
  if (!isLocked(event)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
}

// Listens before anything else can.
if (typeof document !== 'undefined') {
  addEventListener('keydown', keepOut, true);
  addEventListener('keyup', keepOut, true);
}

/**
 * Keeps the keyboard from pressing and closing what lies in an area, or anywhere if there is none. Returns the function
 * that ends it.
 */
export function lockKeyboard(areaOf: () => unknown): () => void {
  locks.add(areaOf);
  return () => void locks.delete(areaOf);
}
