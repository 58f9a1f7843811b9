import { type RefObject, useEffect } from 'react';
import { View, type ViewInstance, type ViewProps } from 'react-native';

interface CellProps extends ViewProps {
  index: number;
  ref: RefObject<ViewInstance | null>;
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

const restMs = 300;
const waiting = new WeakSet<Element>();

/** Once the list has come to rest: what moves under a finger would not hear that it was pressed. */
function sortSoon(parent: Element): void {
  if (waiting.has(parent)) return;
  waiting.add(parent);
  setTimeout(() => {
    waiting.delete(parent);
    if (parent.matches(':active')) sortSoon(parent);
    else sortCells(parent);
  }, restMs);
}

/**
 * A row of a list. It is drawn where it belongs, but stands in the page in the order in which rows were made, by which
 * keyboards and screen readers go.
 */
export function Cell({ index, ref, ...props }: CellProps) {
  useEffect(() => {
    const { parentElement } = (ref.current ?? {}) as Partial<HTMLElement>;
    if (parentElement) sortSoon(parentElement);
  }, [index, ref]);
  return <View ref={ref} {...props} {...({ dataSet: { row: index } } as object)} />;
}
