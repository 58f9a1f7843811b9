import type { ComponentType } from 'react';
import { useMemo } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import type { ActionMeta, ActionRecord, RequestStates, RequestType } from '#/data/core';
import { hasActionStatuses } from '#/data/core';
import { Caught } from './Caught';
import { FailedLoad, useRetry } from './failedLoad';

type Dispatch = (record: ActionRecord) => void;
type Supplied<Data, Calls> = keyof Data | keyof Calls | 'isLoading';
// Keeps the members apart where the component takes one of several records.
type Without<Props, K> = Props extends unknown ? Omit<Props, Extract<K, keyof Props>> : never;

/** The slices of a store that hold what a component reads. None fits where the store's type is left out. */
export type SliceOf<State, Slice> = {
  [N in keyof State & string]: State[N] extends Slice ? N : never;
}[keyof State & string];

/**
 * Makes the `create…` function of a component: given the type of a screen's store, one of its slices and the requests
 * to watch, it binds the component to that slice.
 *
 *     export const createLeaderboard = connectSlice(Leaderboard, (slice: { leaderboard: Row[] }) => ({ rows: slice.leaderboard }));
 *     const MissionRanking = createLeaderboard<State>('currentInfo', [myMechanicConst.LoadMissionLeaderboard]);
 *
 * Call the result once per module, never while drawing. What the store supplies wins over the owner's inputs. When a
 * watched request has failed, lists and `EmptyState` in the component say so and offer to try again.
 */
export function connectSlice<
  Props extends object,
  Slice,
  Data extends Partial<Props>,
  Calls extends Partial<Props> = Record<never, never>,
>(
  Component: ComponentType<Props>,
  read: (slice: Slice) => Data,
  /** Functions that dispatch; the meta sends their answers to the same slice. */
  calls?: (dispatch: Dispatch, meta: ActionMeta) => Calls,
) {
  return <State,>(
    sliceName: SliceOf<NoInfer<State>, Slice>,
    watched: readonly RequestType[] = [],
  ): ComponentType<Without<Props, Supplied<Data, Calls>>> => {
    const select = (state: unknown) => {
      const slice = (state as Record<string, Slice & RequestStates>)[sliceName] as Slice & RequestStates;
      return { ...read(slice), isLoading: hasActionStatuses(slice.actionStatuses, watched) };
    };

    function Connected(own: object) {
      const data = useSelector(select, shallowEqual);
      const dispatch = useDispatch() as Dispatch;
      const bound = useMemo(() => calls?.(dispatch, { name: sliceName }), [dispatch]);
      const retry = useRetry<Record<string, object>>(sliceName, watched);
      const props = { ...own, ...data, ...bound } as unknown as Props;
      const block = (
        <Caught newWith={data}>
          <Component {...props} />
        </Caught>
      );
      return watched.length ? <FailedLoad value={retry}>{block}</FailedLoad> : block;
    }
    Connected.displayName = `${Component.displayName ?? Component.name}(${sliceName})`;
    return Connected as unknown as ComponentType<Without<Props, Supplied<Data, Calls>>>;
  };
}
