import { type RefObject, useEffect } from 'react';
import { View, type ViewInstance, type ViewProps } from 'react-native';

interface CellProps extends ViewProps {
  index: number;
  ref: RefObject<ViewInstance | null>;
}

const rowIndexOf = (cell: Element) => Number((cell as HTMLElement).dataset.row);

/** `moveBefore` keeps scroll positions inside the element, but not every browser has it. */
function moveCell(parent: ParentNode & Node, cell: Element, before: Element | null): void {
  const container = parent as { moveBefore?: (cell: Element, before: Element | null) => void };
  if (container.moveBefore) container.moveBefore(cell, before);
  else parent.insertBefore(cell, before);
}

/** Moves the other rows around the focused one, which would lose the focus if it moved. */
function sortCells(parent: Element): void {
  let next = parent.firstElementChild;
  for (const cell of [...parent.children].sort((a, b) => rowIndexOf(a) - rowIndexOf(b))) {
    while (next && next !== cell && cell.contains(document.activeElement)) {
      const other = next;
      next = next.nextElementSibling;
      moveCell(parent, other, cell.nextElementSibling);
    }
    if (cell === next) next = next.nextElementSibling;
    else moveCell(parent, cell, next);
  }
}

const sortDelayMs = 300;
const scheduled = new WeakSet<Element>();

/** Waits until nothing in the list is pressed: an element that moves during a press gets no `click` event. */
function scheduleSort(parent: Element): void {
  if (scheduled.has(parent)) return;
  scheduled.add(parent);
  setTimeout(() => {
    scheduled.delete(parent);
    if (parent.matches(':active')) scheduleSort(parent);
    else sortCells(parent);
  }, sortDelayMs);
}

/**
 * A row of a list. FlashList positions rows anywhere, but leaves their elements in the order of creation. Keyboards and
 * screen readers follow the elements, so they are sorted here.
 */
export function Cell({ index, ref, ...props }: CellProps) {
  useEffect(() => {
    const { parentElement } = (ref.current ?? {}) as Partial<HTMLElement>;
    if (parentElement) scheduleSort(parentElement);
  }, [index, ref]);
  return <View ref={ref} {...props} {...({ dataSet: { row: index } } as object)} />;
}
