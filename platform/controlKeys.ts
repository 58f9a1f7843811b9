const entries = '[role=tab], [role=radio], [role=menuitem]';
const pressedBySpace = `${entries}, [role=checkbox], [role=switch]`;
const steps: Partial<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Returns what an arrow key focuses: the next control in a group, or the first suggestion below a text field. */
function neighbourOf(target: HTMLElement, step: 1 | -1): HTMLElement | undefined {
  const isField = target.matches('[role=combobox]');
  const group = target.closest(isField ? ':has([role=menu])' : '[role=tablist], [role=radiogroup], [role=menu]');
  const all = [...(group?.querySelectorAll<HTMLElement>(entries) ?? [])];
  return isField ? all[0] : all[(all.indexOf(target) + step + all.length) % all.length];
}

function handleKey(event: KeyboardEvent) {
  const { key, target, repeat, altKey, ctrlKey, metaKey } = event;
  // With these keys, it is a shortcut of the browser: Alt + Left goes back.
  if (!(target instanceof HTMLElement) || altKey || ctrlKey || metaKey) return;
  const step = steps[key];
  const isField = target.matches('[role=combobox]');
  if (step && (isField ? key === 'ArrowDown' : target.matches(entries))) {
    event.preventDefault();
    neighbourOf(target, step)?.focus();
  } else if (key === ' ' && target.matches(pressedBySpace)) {
    // The browser would scroll.
    event.preventDefault();
    if (!repeat) target.click();
  }
}

/**
 * Makes the space bar press what Enter presses, and the arrow keys move through tabs, radio buttons and menus. Browsers
 * only do that for native controls.
 */
export function handleControlKeys(): () => void {
  // In the capture phase, because text fields stop the propagation of their key events.
  document.addEventListener('keydown', handleKey, true);
  return () => document.removeEventListener('keydown', handleKey, true);
}
