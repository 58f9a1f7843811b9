import type { TextInputChangeEvent } from 'react-native';

/** Returns the position of the caret after a change. React Native's types lack the event's `selection`. */
export const caretAfter = ({ nativeEvent }: TextInputChangeEvent): number =>
  (nativeEvent as unknown as { selection: { end: number } }).selection.end;

export function moveCaret(field: unknown, position: number): void {
  (field as { setSelection(start: number, end: number): void }).setSelection(position, position);
}
