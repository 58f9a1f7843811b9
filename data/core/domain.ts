import type { ActionRecord, RequestType } from './actions';
import { ComplexAction, SimpleAction } from './actions';
import type { Call } from './calls';
import type { RequestEpic } from './requestHandlers';
import { registerRequest } from './requestHandlers';

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- calls with any payload and response
type AnyCall = Call<any, any>;

/** A request that is never sent. Screens dispatch its records themselves. */
export interface ActionOnly<P, A> {
  readonly isActionOnly: true;
  readonly types?: (payload: P) => A;
}
export const actionOnly = <P = unknown, A = unknown>(): ActionOnly<P, A> => ({ isActionOnly: true });

/** The type of a simple action's payload. */
export interface Setter<P> {
  readonly isSetter: true;
  readonly types?: P;
}
export const setter = <P>(): Setter<P> => ({ isSetter: true });

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- calls with any payload and response
type Requests = Record<string, AnyCall | ActionOnly<any, any>>;
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- actions with any payload
type Setters = Record<string, Setter<any>>;

type ActionOf<T> =
  T extends Call<infer P, infer A>
    ? ComplexAction<P, A>
    : T extends ActionOnly<infer P, infer A>
      ? ComplexAction<P, A>
      : never;
type ValueOf<T> = T extends Setter<infer P> ? SimpleAction<P> : never;

type Named<K extends string, Names> = K extends keyof Names
  ? Names[K] extends string
    ? Names[K]
    : never
  : Capitalize<K>;
type ConstOf<K, Names, Text> = { readonly [N in K & string as Named<N, Names>]: Text };
type EpicsOf<R, Names> = {
  readonly [
    K in keyof R & string as R[K] extends AnyCall ? (K extends keyof Names ? Names[K] & string : K) : never
  ]: RequestEpic;
};

interface Irregular<R, V> {
  /** Names of constants that don't follow from the action's name. */
  constants?: { readonly [K in keyof R | keyof V]?: string };
  /** Whole type texts, by constant, that aren't the prefix, a slash and the constant in capitals. */
  types?: Readonly<Record<string, string>>;
  /** Names of epics that differ from the action's name. */
  epicNames?: { readonly [K in keyof R]?: string };
}

export interface Domain<R, V, I extends Irregular<R, V>> {
  consts: ConstOf<keyof R, I['constants'], RequestType> & ConstOf<keyof V, I['constants'], string>;
  actions: { readonly [K in keyof R]: ActionOf<R[K]> } & { readonly [K in keyof V]: ValueOf<V[K]> };
  epics: EpicsOf<R, I['epicNames']>;
}

const capitalized = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);

/** Creates the type texts, actions and request epics of a domain. */
export function defineDomain<const R extends Requests, const V extends Setters, const I extends Irregular<R, V>>(
  prefix: string,
  requests: R,
  values: V,
  irregular?: I,
): Domain<R, V, I> {
  const {
    constants = {},
    types = {},
    epicNames = {},
  } = (irregular ?? {}) as {
    [K in keyof Irregular<R, V>]?: Record<string, string>;
  };
  const consts: Record<string, string> = {};
  const actions: Record<string, ComplexAction | SimpleAction> = {};
  const epics: Record<string, RequestEpic> = {};

  const typeText = (name: string) => {
    const constant = constants[name] ?? capitalized(name);
    return (consts[constant] = types[constant] ?? `${prefix}/${constant.toUpperCase()}`);
  };
  for (const [name, row] of Object.entries(requests)) {
    const action = new ComplexAction(typeText(name));
    actions[name] = action;
    if (typeof row === 'function') epics[epicNames[name] ?? name] = registerRequest(action, row);
  }
  for (const name of Object.keys(values)) actions[name] = new SimpleAction(typeText(name));

  return { consts, actions, epics } as unknown as Domain<R, V, I>;
}

export type { ActionRecord };
