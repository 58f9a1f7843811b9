import { type RefObject, useLayoutEffect } from 'react';
import { View, type ViewProps } from 'react-native';

interface CellProps extends ViewProps {
  index: number;
  ref: RefObject<View | null>;
}

const placeOf = (cell: Element) => Number((cell as HTMLElement).dataset.row);

/** A browser's own way to move an element keeps what is scrolled in it. */
function put(parent: ParentNode & Node, cell: Element, before: Element | null): void {
  const moving = parent as { moveBefore?: (cell: Element, before: Element | null) => void };
  if (moving.moveBefore) moving.moveBefore(cell, before);
  else parent.insertBefore(cell, before);
}

/** Moves all but the row in which somebody is: it would lose the focus. */
function sortCells(parent: Element): void {
  let next = parent.firstElementChild;
  for (const cell of [...parent.children].sort((a, b) => placeOf(a) - placeOf(b))) {
    while (next && next !== cell && cell.contains(document.activeElement)) {
      const other = next;
      next = next.nextElementSibling;
      put(parent, other, cell.nextElementSibling);
    }
    if (cell === next) next = next.nextElementSibling;
    else put(parent, cell, next);
  }
}

/**
 * A row of a list. It is drawn where it belongs, but stands in the page in the order in which rows were made, by which
 * keyboards and screen readers go.
 */
export function Cell({ index, ref, ...props }: CellProps) {
  useLayoutEffect(() => {
    const { parentElement } = (ref.current ?? {}) as Partial<HTMLElement>;
    if (parentElement) sortCells(parentElement);
  }, [index, ref]);
  return <View ref={ref} {...props} {...({ dataSet: { row: index } } as object)} />;
}
