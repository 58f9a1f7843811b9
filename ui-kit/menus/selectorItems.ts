import { getMemberValue } from '#/data/core';

/** The item model of all menus: the caller owns the list and the selection. */
export interface SelectorProps<Item extends object> {
  items?: readonly Item[] | null;
  /** Names of the members that hold an item's value and its caption. */
  valueMember?: string;
  titleMember?: string;
  activeItemValue?: unknown;
  onItemSelected?: (item: Item) => void;
}

/** The server sends an id now as a number, now as a text: both mean the same item. */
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
