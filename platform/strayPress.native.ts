import type { GestureResponderEvent } from 'react-native';

/** Limits between the two presses of a double press, in milliseconds and points. */
const gapMs = 300;
const reach = 24;

let first = { control: {}, at: -Infinity, x: 0, y: 0 };

/** Whether this is the second press of a double press, on another control that the first one has brought there. */
export function isStrayPress(control: object, event?: GestureResponderEvent): boolean {
  const { timestamp: at = NaN, pageX: x = NaN, pageY: y = NaN } = event?.nativeEvent ?? {};
  const isSecond = at - first.at < gapMs && Math.hypot(x - first.x, y - first.y) < reach;
  if (!isSecond) first = { control, at, x, y };
  return control !== first.control;
}
