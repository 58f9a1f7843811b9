const scrolls = (view: Element) =>
  /auto|scroll/.test(getComputedStyle(view).overflowY) && view.scrollHeight > view.clientHeight;

function scrollerAround(start: Element | null): Element | null {
  let view = start;
  while (view && !scrolls(view)) view = view.parentElement;
  return view;
}

const elementAt = (y: number) => document.elementFromPoint(innerWidth / 2, y);

// In pixels, for wheels that count in lines.
const lineHeight = 20;

function forwardWheel(event: WheelEvent) {
  if (event.target !== document.documentElement) return;
  const inFront = elementAt(event.clientY);
  // Some components listen to the wheel themselves, such as a sheet that opens further.
  inFront?.dispatchEvent(new WheelEvent('wheel', event));
  const way = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? event.deltaY * lineHeight : event.deltaY;
  scrollerAround(inFront)?.scrollBy({ top: way });
}

/** In parts of the visible height. */
const keyDistances: Partial<Record<string, number>> = { PageDown: 0.9, PageUp: -0.9, ArrowDown: 0.1, ArrowUp: -0.1 };

function forwardKeys({ key, target, defaultPrevented }: KeyboardEvent) {
  const way = keyDistances[key];
  if (!way || defaultPrevented || !(target instanceof HTMLElement)) return;
  if (target.matches('input, textarea, [role=slider]') || scrollerAround(target)) return;
  const page = scrollerAround(elementAt(innerHeight / 2));
  page?.scrollBy({ top: page.clientHeight * way });
}

/**
 * Scrolls the screen when the mouse wheel turns beside the app in a wide window, or when a key is pressed while nothing
 * that scrolls has the focus. Browsers only scroll what is under the mouse or around the focus.
 */
export function forwardScrollEvents(): () => void {
  document.addEventListener('wheel', forwardWheel, { passive: true });
  document.addEventListener('keydown', forwardKeys);
  return () => {
    document.removeEventListener('wheel', forwardWheel);
    document.removeEventListener('keydown', forwardKeys);
  };
}
