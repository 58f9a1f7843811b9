const scrolls = (view: Element) =>
  /auto|scroll/.test(getComputedStyle(view).overflowY) && view.scrollHeight > view.clientHeight;

function scrollerAround(start: Element | null): Element | null {
  let view = start;
  while (view && !scrolls(view)) view = view.parentElement;
  return view;
}

const inFrontAt = (y: number) => document.elementFromPoint(innerWidth / 2, y);

// A wheel that counts in lines says so.
const lineHeight = 20;

function followWheel(event: WheelEvent) {
  if (event.target !== document.documentElement) return;
  const inFront = inFrontAt(event.clientY);
  // A sheet goes up with it, for example.
  inFront?.dispatchEvent(new WheelEvent('wheel', event));
  const way = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? event.deltaY * lineHeight : event.deltaY;
  scrollerAround(inFront)?.scrollBy({ top: way });
}

/** In shares of what is seen. */
const ways: Partial<Record<string, number>> = { PageDown: 0.9, PageUp: -0.9, ArrowDown: 0.1, ArrowUp: -0.1 };

function followKeys({ key, target, defaultPrevented }: KeyboardEvent) {
  const way = ways[key];
  if (!way || defaultPrevented || !(target instanceof HTMLElement)) return;
  if (target.matches('input, textarea, [role=slider]') || scrollerAround(target)) return;
  const page = scrollerAround(inFrontAt(innerHeight / 2));
  page?.scrollBy({ top: page.clientHeight * way });
}

/**
 * Each page scrolls by itself, and a browser turns to it only for a mouse or a focus inside. Here it also does for a wheel
 * beside the application in a wide window, and for the keys of whoever has just opened it.
 */
export function forwardScrollEvents(): () => void {
  document.addEventListener('wheel', followWheel, { passive: true });
  document.addEventListener('keydown', followKeys);
  return () => {
    document.removeEventListener('wheel', followWheel);
    document.removeEventListener('keydown', followKeys);
  };
}
