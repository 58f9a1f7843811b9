// A press that moves less than this is still a press.
const dragLength = 20;
// Safari doesn't say when a scroll has ended.
const restMs = 150;

/** Lets a mouse pull the pages of a carousel, which a browser offers to fingers only. Ends what it has started. */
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
    const way = event.clientX - start.x;
    if (!start.isDrag && Math.abs(way) < dragLength) return;
    start.isDrag = true;
    node.style.scrollSnapType = 'none';
    node.scrollLeft = start.left - way;
  };
  const release = (event: PointerEvent) => {
    if (!start) return;
    const { x, left, isDrag } = start;
    start = null;
    if (!isDrag) return;
    const step = Math.abs(event.clientX - x) > pageWidth / 6 ? Math.sign(x - event.clientX) : 0;
    // The toolkit has put a "scrollTo" of its own there, which takes other values.
    node.scroll({ left: (Math.round(left / pageWidth) + step) * pageWidth, behavior: 'smooth' });
    snapAtRest();
    // What lies under the pointer would take the end of the drag for a press.
    window.addEventListener('click', stopClick, { capture: true, once: true });
    setTimeout(() => window.removeEventListener('click', stopClick, true), 0);
  };
  const stopClick = (event: MouseEvent) => {
    event.stopPropagation();
    event.preventDefault();
  };
  const keepPictures = (event: Event) => event.preventDefault();

  node.addEventListener('pointerdown', press);
  node.addEventListener('dragstart', keepPictures);
  node.addEventListener('scroll', snapAtRest);
  window.addEventListener('pointermove', move);
  window.addEventListener('pointerup', release);
  return () => {
    node.removeEventListener('pointerdown', press);
    node.removeEventListener('dragstart', keepPictures);
    node.removeEventListener('scroll', snapAtRest);
    clearTimeout(rest);
    window.removeEventListener('pointermove', move);
    window.removeEventListener('pointerup', release);
  };
}
