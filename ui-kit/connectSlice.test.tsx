import { renderToStaticMarkup } from 'react-dom/server';
import { Provider } from 'react-redux';
import { NEVER, type Observable, of, throwError } from 'rxjs';
import { expect, it } from 'vitest';
import { createScreenStore, defineDomain, asQuery, RequestError, reducer } from '#/data/core';
import { connectSlice } from './connectSlice';
import { useLoadStatus } from './loadStatus';

const fails = (): Observable<number> => throwError(() => new RequestError(null));
const respond = (kind: string) => (kind === 'slow' ? NEVER : kind === 'broken' ? fails() : of(Number(kind)));
const { loadPoints, loadTeams } = defineDomain(
  'TEST',
  { loadPoints: asQuery(respond), loadTeams: asQuery(fails) },
  {},
).actions;

function Points({ points }: { points: number | null }) {
  const { isLoading, retry } = useLoadStatus();
  return isLoading ? 'coming' : retry ? 'failed' : String(points);
}

it.each([
  ['slow', 'coming'],
  ['broken', 'failed'],
  ['7', '7'],
])('shows the state of the requests for its own values only (%s: %s)', (kind, shown) => {
  const slices = {
    currentInfo: { points: reducer<number | null>(null, loadPoints), teams: reducer<number | null>(null, loadTeams) },
  };
  const store = createScreenStore(slices);
  void store.sendRequest(loadTeams, null);
  void store.sendRequest(loadPoints, kind);
  const Bound = connectSlice(Points, ['points'])<{ currentInfo: { points: number | null } }>('currentInfo');
  const element = (
    <Provider store={store as never}>
      <Bound />
    </Provider>
  );
  expect(renderToStaticMarkup(element)).toBe(shown);
});
