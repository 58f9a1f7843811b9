/** Focuses a view. Returns the function that restores the previous focus. */
export function moveFocusTo(view: unknown): () => void {
  const before = document.activeElement;
  if (view instanceof HTMLElement) view.focus({ preventScroll: true });
  return () => {
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}

/** Whether a view or anything in it has the focus. */
export const hasFocus = (view: unknown) => view instanceof HTMLElement && view.contains(document.activeElement);

/** Focuses the selected option of a list, or else the first one, so that the arrow keys go on from there. */
export function focusSelectedOption(list: unknown): void {
  if (!(list instanceof HTMLElement)) return;
  const first = list.querySelector<HTMLElement>('[aria-checked=true]') ?? list.querySelector<HTMLElement>('[role]');
  first?.focus();
}

/** Whether the browser shows the focus, because the user has moved it with the keyboard. */
export const isFocusVisible = () => !!document.activeElement?.matches(':focus-visible');

let focusedScreen: HTMLElement | null = null;
/** The last focused element of each covered screen and dialog. */
const lastFocused = new WeakMap<HTMLElement, HTMLElement>();
const modalSelector = '[role=dialog][aria-modal]';
function containerOf(element: EventTarget | null): HTMLElement | null {
  if (!(element instanceof HTMLElement)) return null;
  return element.closest<HTMLElement>(modalSelector) ?? (focusedScreen?.contains(element) ? focusedScreen : null);
}

const isVisible = (element: Element | null) =>
  !!element && element !== document.body && getComputedStyle(element).visibility === 'visible';

/**
 * Moves a lost focus to the topmost dialog, or else to the current screen. There it goes to the element that had it
 * before, or to the whole container.
 */
export function restoreFocus(): void {
  const container = [...document.querySelectorAll<HTMLElement>(modalSelector)].at(-1) ?? focusedScreen;
  if (!container || isVisible(document.activeElement)) return;
  lastFocused.get(container)?.focus({ preventScroll: true });
  if (isVisible(document.activeElement)) return;
  container.tabIndex = -1;
  container.focus({ preventScroll: true });
  // With a lasting `tabindex`, a press beside a control would focus the container, and the arrow keys wouldn't scroll.
  container.addEventListener('blur', () => container.removeAttribute('tabindex'), { once: true });
  // Blur before a gesture begins: React Native Web ends a gesture when the focus leaves an element around it.
  container.addEventListener('pointerdown', () => container.blur(), { once: true });
}

// Restores the focus whenever the focused element is removed, so that no component has to do it.
if (typeof document !== 'undefined') {
  let last: EventTarget | null = null;
  addEventListener('focusin', ({ target, relatedTarget: before }) => {
    last = target;
    // Browsers don't scroll to a focused control that the edge of a horizontal list cuts off.
    if (target instanceof HTMLElement && target.tabIndex >= 0 && target.matches(':focus-visible')) {
      target.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    }
    const container = containerOf(target);
    if (container) lastFocused.delete(container);
    if (!(before instanceof HTMLElement)) return;
    // A layer has opened above it, such as a menu.
    const covered = containerOf(before);
    if (covered && covered !== container) lastFocused.set(covered, before);
  });
  const follow = () => {
    if (!(last instanceof Element) || last.isConnected) return;
    last = null;
    // The view that closes may restore the focus itself.
    setTimeout(restoreFocus);
  };
  new MutationObserver(follow).observe(document, { childList: true, subtree: true });

  // The second press of a double click lands on the screen or dialog that the first one has opened. It would select
  // text there, or press a button before the user has read the question.
  const controlOf = (target: EventTarget | null) =>
    (target instanceof Element && target.closest('[tabindex="0"]')) || target;
  let first: { control: EventTarget | null; x: number; y: number } | null = null;
  const press = (event: MouseEvent) => {
    const { detail, target, clientX: x, clientY: y } = event;
    const control = controlOf(target);
    if (detail < 2) first = { control, x, y };
    if (!first || control === first.control) return;
    // Quick presses on two neighboring controls also count as a double click. Then the first control is still there.
    if (controlOf(document.elementFromPoint(first.x, first.y)) === first.control) return;
    event.preventDefault();
    if (event.type === 'click') event.stopPropagation();
  };
  addEventListener('mousedown', press, true);
  addEventListener('click', press, true);
}

/** Moves the focus to a screen that has opened, so that screen readers announce it. */
export function focusScreen(container: unknown): void {
  if (!(container instanceof HTMLElement)) return;
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && focusedScreen?.contains(activeElement)) {
    lastFocused.set(focusedScreen, activeElement);
  }
  focusedScreen = container;
  restoreFocus();
}

/** Focuses a control that isn't a text field. */
export function focusControl(view: unknown): void {
  if (view instanceof HTMLElement) view.focus();
}
