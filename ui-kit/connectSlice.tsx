import type { ComponentType } from 'react';
import { useMemo } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import type { ActionMeta, ActionRecord, ActionStatuses } from '#/data/core';
import { hasActionStatuses } from '#/data/core';

type Dispatch = (record: ActionRecord) => void;
type Supplied<Data, Calls> = keyof Data | keyof Calls | 'isLoading';
// Keeps the members apart where the component takes one of several records.
type Without<Props, K> = Props extends unknown ? Omit<Props, Extract<K, keyof Props>> : never;

/**
 * Makes the `create…` function of a component: given a slice name and the requests to watch, it binds the
 * component to that slice of the screen's store.
 *
 *     export const createLeaderboard = connectSlice(Leaderboard, (slice: { leaderboard: Row[] }) => ({ rows: slice.leaderboard }));
 *     const MissionRanking = createLeaderboard('currentInfo', [myMechanicConst.LoadMissionLeaderboard]);
 *
 * Call the result once per module, never while drawing. What the store supplies wins over the owner's inputs.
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
  return (sliceName = '', watched: readonly string[] = []): ComponentType<Without<Props, Supplied<Data, Calls>>> => {
    const sliceOf = (state: unknown) => ((state as Record<string, unknown>)[sliceName] ?? state) as Slice;
    const select = (state: unknown) => {
      const slice = sliceOf(state);
      const { actionStatuses } = slice as { actionStatuses?: ActionStatuses };
      return { ...read(slice), isLoading: hasActionStatuses(actionStatuses, watched) };
    };

    function Connected(own: object) {
      const data = useSelector(select, shallowEqual);
      const dispatch = useDispatch() as Dispatch;
      const bound = useMemo(() => calls?.(dispatch, { name: sliceName }), [dispatch]);
      const props = { ...own, ...data, ...bound } as unknown as Props;
      return <Component {...props} />;
    }
    Connected.displayName = `${Component.displayName ?? Component.name}(${sliceName})`;
    return Connected as unknown as ComponentType<Without<Props, Supplied<Data, Calls>>>;
  };
}
