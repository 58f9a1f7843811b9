// A wheel that counts in lines says so.
const lineHeight = 20;

function scroll(event: WheelEvent) {
  if (event.target !== document.documentElement) return;
  const inFront = document.elementFromPoint(innerWidth / 2, event.clientY);
  // A sheet goes up with it, for example.
  inFront?.dispatchEvent(new WheelEvent('wheel', event));
  const top = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? event.deltaY * lineHeight : event.deltaY;
  for (let view = inFront; view; view = view.parentElement) {
    const before = view.scrollTop;
    if (/auto|scroll/.test(getComputedStyle(view).overflowY)) view.scrollTop += top;
    if (view.scrollTop !== before) return;
  }
}

/** In a wide window, the mouse often rests beside the application: its wheel scrolls the page from there, too. */
export function followWheelBeside(): () => void {
  document.addEventListener('wheel', scroll, { passive: true });
  return () => document.removeEventListener('wheel', scroll);
}
