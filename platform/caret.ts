/** Where the caret stands in a text field that has changed. */
export const caretAfter = ({ target }: { target: unknown }): number => (target as HTMLInputElement).selectionEnd ?? 0;

export function moveCaret(field: unknown, position: number): void {
  (field as HTMLInputElement).setSelectionRange(position, position);
}
