const shownMs = 10_000;
const place = typeof document === 'undefined' ? null : document.createElement('div');

if (place) {
  place.id = 'announced';
  place.role = 'log';
  place.ariaLive = 'polite';
  place.style.cssText = 'position: absolute; left: -999px; width: 1px; height: 1px; overflow: hidden';
  document.body.append(place);
}

/** Has a screen reader say something, after what it is saying. */
export function announce(words: string): void {
  if (!place) return;
  // Some see nothing of what lies outside of an open dialog, unless it owns that.
  document.querySelectorAll('[aria-modal]').forEach((dialog) => dialog.setAttribute('aria-owns', place.id));
  const line = document.createElement('div');
  line.textContent = words;
  place.append(line);
  setTimeout(() => line.remove(), shownMs);
}
