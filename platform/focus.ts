/** Puts the browser's focus on something that has opened. Returns the function that gives it back. */
export function moveFocusTo(view: unknown): () => void {
  const before = document.activeElement;
  if (view instanceof HTMLElement) view.focus({ preventScroll: true });
  return () => {
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}

/** Whether the focus is on something, or on a piece of it. */
export const hasFocus = (view: unknown) => view instanceof HTMLElement && view.contains(document.activeElement);

/** From what is chosen in a list that has opened, or else from its beginning, the arrow keys lead on. */
export function focusSelectedOption(list: unknown): void {
  if (!(list instanceof HTMLElement)) return;
  const first = list.querySelector<HTMLElement>('[aria-checked=true]') ?? list.querySelector<HTMLElement>('[role]');
  first?.focus();
}

/** Whether somebody has come by keyboard to what has the focus. */
export const isFocusVisible = () => !!document.activeElement?.matches(':focus-visible');

let focusedScreen: HTMLElement | null = null;
/** What had the focus on each page and in each window that something else covers. */
const lastFocused = new WeakMap<HTMLElement, HTMLElement>();
const windows = '[role=dialog][aria-modal]';
function containerOf(element: EventTarget | null): HTMLElement | null {
  if (!(element instanceof HTMLElement)) return null;
  return element.closest<HTMLElement>(windows) ?? (focusedScreen?.contains(element) ? focusedScreen : null);
}

const isVisible = (element: Element | null) =>
  !!element && element !== document.body && getComputedStyle(element).visibility === 'visible';

/** Once what had the focus is gone, the page or window in front has it: where somebody had left it, or as a whole. */
export function restoreFocus(): void {
  const container = [...document.querySelectorAll<HTMLElement>(windows)].at(-1) ?? focusedScreen;
  if (!container || isVisible(document.activeElement)) return;
  lastFocused.get(container)?.focus({ preventScroll: true });
  if (isVisible(document.activeElement)) return;
  container.tabIndex = -1;
  container.focus({ preventScroll: true });
  // Kept for longer, it would take each press beside a control, and the arrow keys would no longer scroll.
  container.addEventListener('blur', () => container.removeAttribute('tabindex'), { once: true });
  // Before a finger holds anything: whatever it holds is let go as the focus leaves.
  container.addEventListener('pointerdown', () => container.blur(), { once: true });
}

// Wherever something closes, or other things come in its place, nobody has to think of the focus that it had.
if (typeof document !== 'undefined') {
  let last: EventTarget | null = null;
  addEventListener('focusin', ({ target, relatedTarget: before }) => {
    last = target;
    // Browsers leave where it is what a row that scrolls sideways cuts off at its edge.
    if (target instanceof HTMLElement && target.tabIndex >= 0 && target.matches(':focus-visible')) {
      target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    }
    const container = containerOf(target);
    if (container) lastFocused.delete(container);
    if (!(before instanceof HTMLElement)) return;
    // Something has opened over it: a list of choices, say.
    const covered = containerOf(before);
    if (covered && covered !== container) lastFocused.set(covered, before);
  });
  const follow = () => {
    if (!(last instanceof Element) || last.isConnected) return;
    last = null;
    // What closes may give it back by itself.
    setTimeout(restoreFocus);
  };
  new MutationObserver(follow).observe(document, { childList: true, subtree: true });

  // The second press of a double click falls on the page or question that the first one has opened. It would mark all the
  // words there, or answer what nobody has read yet.
  const controlOf = (target: EventTarget | null) =>
    (target instanceof Element && target.closest('[tabindex="0"]')) || target;
  let first: { control: EventTarget | null; x: number; y: number } | null = null;
  const press = (event: MouseEvent) => {
    const { detail, target, clientX: x, clientY: y } = event;
    const control = controlOf(target);
    if (detail < 2) first = { control, x, y };
    if (!first || control === first.control) return;
    // A finger that goes on to the next dot counts as a double click, too.
    if (controlOf(document.elementFromPoint(first.x, first.y)) === first.control) return;
    event.preventDefault();
    if (event.type === 'click') event.stopPropagation();
  };
  addEventListener('mousedown', press, true);
  addEventListener('click', press, true);
}

/** A page comes to the front: screen readers announce what has the focus. */
export function focusScreen(container: unknown): void {
  if (!(container instanceof HTMLElement)) return;
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && focusedScreen?.contains(activeElement)) {
    lastFocused.set(focusedScreen, activeElement);
  }
  focusedScreen = container;
  restoreFocus();
}

/** Leads somebody to a field that is no text. */
export function focusControl(view: unknown): void {
  if (view instanceof HTMLElement) view.focus();
}
