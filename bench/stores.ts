import { ComplexAction } from '#/data/core/actions';
import { createScreenStore } from '#/data/core/store/createScreenStore';
import { handle_successPaged, on, reducer, type Paged } from '#/data/core/reducers';

type Page = Paged<{ id: number }>;
const loadRows = new ComplexAction<void, Page>('BENCH/ROWS');

function timeOf(run: () => void): number {
  const start = performance.now();
  run();
  return performance.now() - start;
}

/** Returns the best of several runs, because other processes can only make one slower. */
function best(run: () => void): number {
  return Math.min(...Array.from({ length: 7 }, () => timeOf(run)));
}

const pageOf = (PageNumber: number, rows: number): Page => ({
  PageNumber,
  Data: Array.from({ length: rows }, (_, id) => ({ id })),
});

/** Returns the milliseconds for appending a page of 50 rows to a list of this length. */
export function appendPage(rows: number): number {
  const list = pageOf(1, rows);
  const next = loadRows.success(pageOf(2, 50));
  const times = 200;
  return (
    best(() => {
      for (let i = 0; i < times; i++) {
        handle_successPaged<Page>(list, next);
      }
    }) / times
  );
}

/** Returns the milliseconds for dispatching 10,000 action records that change one of this many slices. */
export function dispatchInto(sliceCount: number): number {
  const slices = Object.fromEntries(
    Array.from({ length: sliceCount }, (_, i) => [
      `slice${i}`,
      { rows: reducer<Page | null>(null, on(handle_successPaged, loadRows)) },
    ]),
  );
  const store = createScreenStore(slices);
  const payload = pageOf(1, 50);
  return best(() => {
    for (let i = 0; i < 10_000; i++) {
      store.dispatch(loadRows.successWithName('slice0', payload));
    }
  });
}
