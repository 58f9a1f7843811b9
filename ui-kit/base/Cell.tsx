import { type RefObject, useEffect } from 'react';
import { View, type ViewInstance, type ViewProps } from 'react-native';

interface CellProps extends ViewProps {
  index: number;
  ref: RefObject<ViewInstance | null>;
}

const placeOf = (cell: Element) => Number((cell as HTMLElement).dataset.row);

/** `moveBefore` keeps scroll positions inside the element, but not every browser has it. */
function put(parent: ParentNode & Node, cell: Element, before: Element | null): void {
  const moving = parent as { moveBefore?: (cell: Element, before: Element | null) => void };
  if (moving.moveBefore) moving.moveBefore(cell, before);
  else parent.insertBefore(cell, before);
}

/** Moves the other rows around the focused one, which would lose the focus if it moved. */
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

/** Waits until nothing in the list is pressed: an element that moves during a press gets no `click` event. */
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
 * A row of a list. FlashList positions rows anywhere, but leaves their elements in the order of creation. Keyboards and
 * screen readers follow the elements, so they are sorted here.
 */
export function Cell({ index, ref, ...props }: CellProps) {
  useEffect(() => {
    const { parentElement } = (ref.current ?? {}) as Partial<HTMLElement>;
    if (parentElement) sortSoon(parentElement);
  }, [index, ref]);
  return <View ref={ref} {...props} {...({ dataSet: { row: index } } as object)} />;
}
