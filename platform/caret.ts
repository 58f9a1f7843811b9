/** Returns the position of the caret after a change. */
export const caretAfter = ({ target }: { target: unknown }): number => (target as HTMLInputElement).selectionEnd ?? 0;

export function moveCaret(field: unknown, position: number): void {
  (field as HTMLInputElement).setSelectionRange(position, position);
}
