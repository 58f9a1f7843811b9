import { ComplexAction } from '../data/core/actions';
import { createScreenStore } from '../data/core/createScreenStore';
import { handle_successPaged, on, slice, type Paged } from '../data/core/slices';

type Page = Paged<{ id: number }>;
const loadRows = new ComplexAction<void, Page>('BENCH/ROWS');

function timeOf(run: () => void): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

/** The best of several runs: whatever else the machine does only ever makes one slower. */
function best(run: () => void): number {
  return Math.min(...Array.from({ length: 7 }, () => timeOf(run)));
}

const pageOf = (number: number): Page => ({
  PageNumber: number,
  Data: Array.from({ length: 50 }, (_, i) => ({ id: number * 50 + i })),
});

/** Milliseconds to merge pages of 50 rows into lists that grow to so many rows. */
export function mergePages(rows: number): number {
  const pages = Array.from({ length: rows / 50 }, (_, i) => pageOf(i + 1));
  return best(() => {
    let list: Page | null = null;
    for (const payload of pages) {
      list = handle_successPaged<Page>(list, loadRows.success(payload));
    }
  });
}

/** Milliseconds for 10,000 records that concern one value, in a store of so many slices. */
export function dispatchInto(sliceCount: number): number {
  const slices = Object.fromEntries(
    Array.from({ length: sliceCount }, (_, i) => [`slice${i}`, { rows: slice<Page | null>(null, on(handle_successPaged, loadRows)) }]),
  );
  const store = createScreenStore(slices);
  const payload = pageOf(1);
  return best(() => {
    for (let i = 0; i < 10_000; i++) {
      store.dispatch(loadRows.successWithName('slice0', payload));
    }
  });
}
