import type { TextInputChangeEvent } from 'react-native';

/** Where the caret stands in a text field that has changed. React Native's types leave out the selection. */
export const caretAfter = ({ nativeEvent }: TextInputChangeEvent): number =>
  (nativeEvent as unknown as { selection: { end: number } }).selection.end;

export function moveCaret(field: unknown, position: number): void {
  (field as { setSelection(start: number, end: number): void }).setSelection(position, position);
}
