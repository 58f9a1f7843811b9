// How far the mouse moves until a press becomes a drag.
const dragLength = 20;
// Safari has no `scrollend` event, so this pause counts as the end.
const restMs = 150;

/** Lets users drag a carousel with the mouse, since browsers only support touch. Returns a function to stop that. */
export function dragByMouse(view: unknown, pageWidth: number): () => void {
  if (!(view instanceof HTMLElement)) return () => undefined;
  const node = view;
  let start: { x: number; left: number; isDrag: boolean } | null = null;
  let rest: ReturnType<typeof setTimeout> | undefined;
  const snapAtRest = () => {
    clearTimeout(rest);
    if (!start) rest = setTimeout(() => (node.style.scrollSnapType = ''), restMs);
  };

  const press = (event: PointerEvent) => {
    if (event.pointerType === 'mouse' && event.button === 0) {
      start = { x: event.clientX, left: node.scrollLeft, isDrag: false };
    }
  };
  const move = (event: PointerEvent) => {
    if (!start) return;
    const distance = event.clientX - start.x;
    if (!start.isDrag && Math.abs(distance) < dragLength) return;
    start.isDrag = true;
    node.style.scrollSnapType = 'none';
    node.scrollLeft = start.left - distance;
  };
  const release = (event: PointerEvent) => {
    if (!start) return;
    const { x, left, isDrag } = start;
    start = null;
    if (!isDrag) return;
    const step = Math.abs(event.clientX - x) > pageWidth / 6 ? Math.sign(x - event.clientX) : 0;
    // React Native Web has replaced `scrollTo` of this element with its own.
    node.scroll({ left: (Math.round(left / pageWidth) + step) * pageWidth, behavior: 'smooth' });
    snapAtRest();
    // The browser also sends a click at the end of a drag, which would press the control under the pointer.
    window.addEventListener('click', stopClick, { capture: true, once: true });
    setTimeout(() => window.removeEventListener('click', stopClick, true), 0);
  };
  const stopClick = (event: MouseEvent) => {
    event.stopPropagation();
    event.preventDefault();
  };
  const preventImageDrag = (event: Event) => event.preventDefault();

  node.addEventListener('pointerdown', press);
  node.addEventListener('dragstart', preventImageDrag);
  node.addEventListener('scroll', snapAtRest);
  window.addEventListener('pointermove', move);
  window.addEventListener('pointerup', release);
  return () => {
    node.removeEventListener('pointerdown', press);
    node.removeEventListener('dragstart', preventImageDrag);
    node.removeEventListener('scroll', snapAtRest);
    clearTimeout(rest);
    window.removeEventListener('pointermove', move);
    window.removeEventListener('pointerup', release);
  };
}
