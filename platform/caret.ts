import { latinDigits } from './latinDigits';

/**
 * For numbers that a field writes in groups: keeps the caret behind the digits that stand before it. A browser would put
 * it behind the whole number whenever the groups change.
 */
export function keepCaret({ target }: { target: unknown }): void {
  const field = target as HTMLInputElement;
  let digits = latinDigits(field.value.slice(0, field.selectionEnd ?? 0)).replace(/\D/g, '').length;
  queueMicrotask(() => {
    let caret = 0;
    for (; digits > 0 && caret < field.value.length; caret++) if (/\d/.test(field.value[caret] ?? '')) digits--;
    field.setSelectionRange(caret, caret);
  });
}
