import { getMemberValue } from '#/data/core';

/** The props that all menus share. The caller keeps the list and the selection. */
export interface SelectorProps<Item extends object> {
  items?: readonly Item[] | null;
  /** The names of the properties with an item's value and caption. */
  valueMember?: string;
  titleMember?: string;
  activeItemValue?: unknown;
  onItemSelected?: (item: Item) => void;
}

/** Compares as text, since the server sends the same ID as a number or as a string. */
export function isSameValue(a: unknown, b: unknown): boolean {
  if (a === b) return true;
  if (a == null || b == null) return a == null && b == null;
  return String(a) === String(b);
}

export function valueOf(item: object, valueMember = 'value'): unknown {
  return getMemberValue(item, valueMember);
}

export function titleOf(item: object | null | undefined, titleMember = 'title'): string {
  return String(getMemberValue(item, titleMember) ?? '');
}

export function activeItem<Item extends object>({
  items,
  valueMember,
  activeItemValue,
}: SelectorProps<Item>): Item | undefined {
  if (!activeItemValue) return undefined;
  return items?.find((item) => isSameValue(valueOf(item, valueMember), activeItemValue));
}
