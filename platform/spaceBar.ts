const pressed = ['tab', 'radio', 'checkbox', 'switch', 'menuitem'].map((role) => `[role=${role}]`).join();

function press(event: KeyboardEvent) {
  const { key, target, repeat } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(pressed)) return;
  // It would scroll the page.
  event.preventDefault();
  if (!repeat) target.click();
}

/** Lets the space bar press whatever Enter does: by themselves, browsers know that of buttons only. */
export function pressBySpaceBar(): () => void {
  document.addEventListener('keydown', press);
  return () => document.removeEventListener('keydown', press);
}
