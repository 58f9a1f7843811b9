const removalDelayMs = 10_000;
const place = typeof document === 'undefined' ? null : document.createElement('div');

if (place) {
  place.id = 'announced';
  place.role = 'log';
  place.ariaLive = 'polite';
  place.style.cssText = 'position: absolute; left: -999px; width: 1px; height: 1px; overflow: hidden';
  document.body.append(place);
}

/** Makes screen readers say a text after the current one. */
export function announce(words: string): void {
  if (!place) return;
  // Some screen readers ignore all that is outside an open dialog, unless the dialog owns it.
  document.querySelectorAll('[aria-modal]').forEach((dialog) => dialog.setAttribute('aria-owns', place.id));
  const line = document.createElement('div');
  line.textContent = words;
  place.append(line);
  setTimeout(() => line.remove(), removalDelayMs);
}
