/** Puts the browser's focus on something that has opened. Returns the function that gives it back. */
export function takeFocus(view: unknown): () => void {
  const before = document.activeElement;
  if (view instanceof HTMLElement) view.focus({ preventScroll: true });
  return () => {
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}
