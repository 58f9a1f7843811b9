import type { GestureResponderEvent } from 'react-native';
import { expect, test } from 'vitest';
import { isStrayPress } from './strayPress.native';

test('reports the second press of a double press if it is on another control', () => {
  const press = (control: object, timestamp: number, pageY: number) =>
    isStrayPress(control, { nativeEvent: { timestamp, pageX: 200, pageY } } as GestureResponderEvent);
  const card = {};
  const answer = {};
  expect(press(card, 1000, 450)).toBe(false);
  expect(press(card, 1100, 452)).toBe(false);
  expect(press(answer, 1200, 455)).toBe(true);
  expect(press(answer, 1250, 500)).toBe(false);
  expect(press(card, 1800, 500)).toBe(false);
  // Screen readers press without a touch event.
  expect(isStrayPress(answer)).toBe(false);
});
