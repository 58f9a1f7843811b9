import type { ComponentType } from 'react';
import { useMemo } from 'react';
import { shallowEqual, useSelector } from 'react-redux';
import type { SliceApi, RequestOrRootType, RequestStates, ScreenStore } from '#/data/core';
import { hasActionStatuses, useScreenStore } from '#/data/core';
import { ErrorBoundary } from './ErrorBoundary';
import { LoadStatusContext, useRetry } from './loadStatus';

type ProvidedNames<Data, Actions> = keyof Data | keyof Actions | 'isLoading';
// Distributes over a union of props. `Omit` alone would merge its members.
type DistributiveOmit<Props, K> = Props extends unknown ? Omit<Props, Extract<K, keyof Props>> : never;

/**
 * The names of the slices that have the values a component needs. If `<State>` is left out, every name is a type error.
 */
export type SliceOf<State, Slice> = {
  [N in keyof State & string]: State[N] extends Slice ? N : never;
}[keyof State & string];

type MissingValue<State, Slice> = {
  [V in keyof Slice & string]: [SliceOf<State, Pick<Slice, V>>] extends [never] ? V : never;
}[keyof Slice & string];
/** The compiler's message if no slice has all values that a component needs. */
type Complaint<State, Slice> = [SliceOf<State, Slice>] extends [never]
  ? `The store lacks ${MissingValue<State, Slice>}`
  : never;

type Names<Props> = readonly (keyof Props & string)[];
type Renamed<Props> = { readonly [P in keyof Props]?: string };
/** The values that a slice must have for a component that names or renames them. */
type NeededSlice<Props, N> =
  N extends Names<Props>
    ? Required<Pick<Props, N[number]>>
    : { [P in keyof N & keyof Props as Extract<N[P], string>]-?: Props[P] };
type PropsFromSlice<Props, N> = N extends Names<Props> ? Pick<Props, N[number]> : Pick<Props, keyof N & keyof Props>;

type Connect<Props, Slice, Data, Actions> = <State>(
  sliceName: SliceOf<NoInfer<State>, Slice> | Complaint<NoInfer<State>, Slice>,
  otherRequests?: readonly Exclude<RequestOrRootType, string>[],
) => ComponentType<DistributiveOmit<Props, ProvidedNames<Data, Actions>>>;

/**
 * Creates the functions that the component gets as props. If one returns the promise of `sendRequest`, the pressed
 * button ignores further presses until it has settled.
 */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each caller declares the type of its state
type MakeActions<Actions> = (api: SliceApi<any>) => Actions;

type AnyFunction = (...values: unknown[]) => unknown;

/** Gets the slice's API anew for each press: the store has another screen handle once its screen is opened again. */
function bindActions(makeActions: MakeActions<object>, getApi: () => SliceApi): Record<string, AnyFunction> {
  const getActions = () => makeActions(getApi()) as Record<string, AnyFunction>;
  return Object.fromEntries(
    Object.keys(getActions()).map((name) => [name, (...values) => getActions()[name]?.(...values)]),
  );
}

type Values = Record<string, unknown>;
type Read = (slice: Values) => object;

function readerOf(values: Read | readonly string[] | Record<string, string>): Read {
  if (typeof values === 'function') return values;
  const pairs: (readonly [prop: string, name: string])[] = Array.isArray(values)
    ? values.map((name: string) => [name, name] as const)
    : Object.entries(values as Record<string, string>);
  return (slice) => Object.fromEntries(pairs.map(([prop, name]) => [prop, slice[name]]));
}

/** Records which values of the slice are read. */
const trackReads = (slice: Values, readNames: Set<string>): Values =>
  new Proxy(slice, {
    get(values, name: string) {
      readNames.add(name);
      return values[name];
    },
  });

/**
 * Binds a component to a slice of a screen's store. The component gets values of the slice as props, which you name,
 * rename or compute:
 *
 *     export const createLeaderboard = connectSlice(Leaderboard, ['leaderboard', 'user']);
 *     export const createRemainingScores = connectSlice(ScoreList, { scoreInfos: 'remainingScores' });
 *     export const createPrizes = connectSlice(Prizes, (slice: { mission: Mission | null }) => ({ prizes: prizesOf(slice) }));
 *
 * Call the result once, outside of any component, with the type of the screen's store and the name of the slice:
 *
 *     const MissionRanking = createLeaderboard<State>('currentInfo');
 *
 * While a query that fills one of these values is running, the component gets `isLoading`. `List`, `AsyncValue` and
 * `EmptyState` inside it then show placeholders, or a retry button after a failure. To include other requests, list
 * them after the slice's name. Props from the store override those of the owner.
 */
export function connectSlice<
  Props extends object,
  const N extends Names<Props> | Renamed<Props>,
  Actions extends Partial<Props> = Record<never, never>,
>(
  Component: ComponentType<Props>,
  values: N,
  makeActions?: MakeActions<Actions>,
): Connect<Props, NeededSlice<Props, N>, PropsFromSlice<Props, N>, Actions>;
export function connectSlice<
  Props extends object,
  Slice,
  Data extends Partial<Props>,
  Actions extends Partial<Props> = Record<never, never>,
>(
  Component: ComponentType<Props>,
  read: (slice: Slice) => Data,
  makeActions?: MakeActions<Actions>,
): Connect<Props, Slice, Data, Actions>;
export function connectSlice(
  Component: ComponentType<object>,
  values: Read | readonly string[] | Record<string, string>,
  makeActions?: MakeActions<object>,
) {
  const read = readerOf(values);
  return (sliceName: string, otherRequests: readonly RequestOrRootType[] = []) => {
    const readNames = new Set<string>();
    let last: { slice?: Values; data: object } = { data: {} };
    let requests = { nameCount: -1, all: otherRequests };

    // Skips `read` while only other slices change.
    const dataOf = (slice: Values) => {
      if (slice !== last.slice) last = { slice, data: read(trackReads(slice, readNames)) };
      return last.data;
    };
    // `readNames` only grows, so its size tells whether it has changed.
    const requestsOf = (store: ScreenStore) => {
      if (requests.nameCount !== readNames.size) {
        requests = { nameCount: readNames.size, all: [...otherRequests, ...store.requestsFor(sliceName, readNames)] };
      }
      return requests.all;
    };

    function Connected(ownProps: object) {
      const store = useScreenStore();
      const data = useSelector((state: Record<string, Values & RequestStates>) => {
        const slice = state[sliceName]!;
        // Must come before `requestsOf`, which needs the names that this reads.
        const values = dataOf(slice);
        return { ...values, isLoading: hasActionStatuses(slice.actionStatuses, requestsOf(store)) };
      }, shallowEqual);
      const actions = useMemo(
        () => makeActions && bindActions(makeActions, () => store.in(sliceName as never)),
        [store],
      );
      const retry = useRetry<Record<string, object>>(sliceName, requestsOf(store));
      const loadStatus = useMemo(() => ({ isLoading: data.isLoading, retry }), [data.isLoading, retry]);
      return (
        <LoadStatusContext value={loadStatus}>
          <ErrorBoundary resetKey={data} onRetry={() => store.resetQueries(sliceName, readNames)}>
            <Component {...ownProps} {...data} {...actions} />
          </ErrorBoundary>
        </LoadStatusContext>
      );
    }
    Connected.displayName = `${Component.displayName ?? Component.name}(${sliceName})`;
    return Connected;
  };
}
