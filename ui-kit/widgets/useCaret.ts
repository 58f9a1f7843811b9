import { useLayoutEffect, useReducer, useRef } from 'react';
import type { TextInputChangeEvent } from 'react-native';
import { caretAfter, moveCaret } from '#/platform/caret';
import { latinDigits } from '#/platform/latinDigits';

const digitsIn = (text: string) => latinDigits(text).replace(/\D/g, '').length;

/** The position behind the first digits of a formatted number. */
function positionBehind(digits: number, value: string): number {
  let position = 0;
  for (let left = digits; left > 0 && position < value.length; position++) {
    if (digitsIn(value.charAt(position))) left--;
  }
  return position;
}

/**
 * Returns the `onChange` of a text field that shows a formatted number, and keeps the caret behind the same digits.
 * Browsers would move it to the end of the new text, iOS would keep its distance to the end, and Android would scale
 * its position.
 */
export function useCaret(value: string): (event: TextInputChangeEvent) => void {
  const change = useRef<{ field: unknown; digits: number } | null>(null);
  const [, render] = useReducer((count: number) => count + 1, 0);

  useLayoutEffect(() => {
    if (change.current) moveCaret(change.current.field, positionBehind(change.current.digits, value));
    change.current = null;
  });

  return (event) => {
    const { text } = event.nativeEvent;
    const caret = caretAfter(event);
    // At the end of the text, the caret stays there by itself.
    if (caret >= text.length) return;
    change.current = { field: event.target, digits: digitsIn(text.slice(0, caret)) };
    // The text is also reset when the user has only deleted a bracket or a space, and the value stays the same.
    render();
  };
}
