import { expect, it, vi } from 'vitest';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import { myCalendarAction, myCalendarReducer } from '.';

const { loadCurrentUserCalendarEvents } = myCalendarAction;

it('gives events without a reporter type the requested one', async () => {
  const sent = mockFetch(200, '[{"EventId":1},{"EventId":2,"ReporterType":"B"}]');
  const { events } = myCalendarReducer;
  const store = createScreenStore({ currentInfo: { events } });
  store.dispatch(
    loadCurrentUserCalendarEvents.triggerWithName('currentInfo', { BeginTime: '2024-01-01', ReporterType: 'A' }),
  );
  await vi.waitFor(() =>
    expect(store.getState().currentInfo.events).toEqual([
      { EventId: 1, ReporterType: 'A' },
      { EventId: 2, ReporterType: 'B' },
    ]),
  );
  expect(sent[0]?.url).toMatch(/Events\?beginTime=2024-01-01$/);
});

it('merges the events of several responses without duplicates', () => {
  const { mergedEvents } = myCalendarReducer;
  const load = (state: ReturnType<typeof mergedEvents> | undefined, ...ids: number[]) =>
    mergedEvents(state, loadCurrentUserCalendarEvents.success(ids.map((EventId) => ({ EventId }))));
  expect(load(load(undefined, 1, 2), 2, 3)).toEqual([{ EventId: 1 }, { EventId: 2 }, { EventId: 3 }]);
});
