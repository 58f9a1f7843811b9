import type { ReactElement } from 'react';

export interface GridGroup<Item> {
  key: string | number;
  heading?: ReactElement;
  /** The heading isn't sticky. */
  scrollsAway?: boolean;
  items: readonly Item[];
}

interface GridRow<Item> {
  key: string;
  heading?: ReactElement;
  items: readonly Item[];
}

/** Returns the rows of a grid, and the indexes of its sticky headings. A tile appears only once in its group. */
export function gridRows<Item>(
  groups: readonly GridGroup<Item>[],
  columnCount: number,
  keyExtractor: (item: Item) => string,
): { rows: GridRow<Item>[]; headings: number[] } {
  const rows: GridRow<Item>[] = [];
  const headings: number[] = [];
  for (const { key, heading, scrollsAway, items } of groups) {
    if (heading) {
      if (!scrollsAway) headings.push(rows.length);
      rows.push({ key: `${key}`, heading, items: [] });
    }
    const seen = new Set<string>();
    const tiles = items.filter((item) => !seen.has(keyExtractor(item)) && seen.add(keyExtractor(item)));
    for (let start = 0; start < tiles.length; start += columnCount) {
      rows.push({ key: `${key}_${start}`, items: tiles.slice(start, start + columnCount) });
    }
  }
  return { rows, headings };
}
