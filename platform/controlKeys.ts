const entries = '[role=tab], [role=radio], [role=menuitem]';
const pressed = `${entries}, [role=checkbox], [role=switch]`;
const steps: Partial<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** Where an arrow key leads: to the neighbour in a group, or from a field to what is suggested under it. */
function neighbourOf(target: HTMLElement, step: 1 | -1): HTMLElement | undefined {
  const isField = target.matches('[role=combobox]');
  const group = target.closest(isField ? ':has([role=menu])' : '[role=tablist], [role=radiogroup], [role=menu]');
  const all = [...(group?.querySelectorAll<HTMLElement>(entries) ?? [])];
  return isField ? all[0] : all[(all.indexOf(target) + step + all.length) % all.length];
}

function act(event: KeyboardEvent) {
  const { key, target, repeat } = event;
  if (!(target instanceof HTMLElement)) return;
  const step = steps[key];
  const isField = target.matches('[role=combobox]');
  if (step && (isField ? key === 'ArrowDown' : target.matches(entries))) {
    event.preventDefault();
    neighbourOf(target, step)?.focus();
  } else if (key === ' ' && target.matches(pressed)) {
    // It would scroll the page.
    event.preventDefault();
    if (!repeat) target.click();
  }
}

/**
 * Lets the space bar press whatever Enter does, and the arrow keys move among tabs and what can be chosen. By themselves,
 * browsers know that of their own controls only.
 */
export function handleControlKeys(): () => void {
  // Text fields keep their keys from whatever listens later.
  document.addEventListener('keydown', act, true);
  return () => document.removeEventListener('keydown', act, true);
}
