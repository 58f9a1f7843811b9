import type { ApiError } from '../records';

export interface ActionMeta {
  name?: string;
  /**
   * The id that the response is about, if the response doesn't contain it. Of requests with such an id only the latest
   * response counts, also of mutations, such as the answers in a quiz.
   */
  for?: string | number | null;
  /** Marks records that only clear a slice. Epics ignore them. */
  clearing?: true;
}

export interface ActionRecord<P = unknown> {
  type: string;
  payload?: P;
  meta?: ActionMeta;
  error?: true;
  /** On the success of a list that was loaded with several pages at once: their number. */
  pageCount?: number;
  /** On the failure of a query: the record that sends it again. */
  trigger?: ActionRecord;
  /** On the failure of a mutation: why the server refuses it, or null if the server may have applied it. */
  refusal?: ApiError | null;
}

export const ComplexActionStage = {
  Trigger: 'TRIGGER',
  Request: 'REQUEST',
  Success: 'SUCCESS',
  Failure: 'FAILURE',
  Fulfill: 'FULFILL',
} as const;
export type ComplexActionStage = (typeof ComplexActionStage)[keyof typeof ComplexActionStage];

type Unneeded<P> = void extends P ? true : undefined extends P ? true : false;
/** The arguments of `trigger`. The payload is optional only if the call needs none. */
export type TriggerArgs<P> =
  Unneeded<P> extends true ? [payload?: P | null, meta?: ActionMeta] : [payload: P, meta?: ActionMeta];
export type PayloadArgs<P> = Unneeded<P> extends true ? [payload?: P | null] : [payload: P];

// The misspelled name means "no slice" to stores and screens.
const defaultMeta = (): ActionMeta => ({ name: 'Commmon' });
const isNamed = (meta: ActionMeta | undefined): meta is ActionMeta & { name: string } =>
  !!meta?.name && meta.name !== 'Commmon';

/** Assigns a record to a slice, unless it names one itself. */
export const inSlice = (record: ActionRecord, name: string | undefined): ActionRecord =>
  isNamed(record.meta) || !isNamed({ name }) ? record : { ...record, meta: { ...record.meta, name } };

/** The root type of a request. The states of requests are stored under it. */
export type RequestType = string & { readonly [isRequest]: true };
declare const isRequest: unique symbol;

/** A request. Its five record types share a root type. P is the type of the payload, A that of the response. */
export class ComplexAction<P = unknown, A = unknown> {
  readonly TriggerType: string;
  readonly RequestType: string;
  readonly SuccessType: string;
  readonly FailureType: string;
  readonly FulfillType: string;
  readonly HasCache = false;
  readonly rootType: RequestType;

  constructor(
    rootType: string,
    readonly callback?: (stage: ComplexActionStage, payload: unknown) => unknown,
  ) {
    this.rootType = rootType as RequestType;
    this.TriggerType = `${rootType}/TRIGGER`;
    this.RequestType = `${rootType}/REQUEST`;
    this.SuccessType = `${rootType}/SUCCESS`;
    this.FailureType = `${rootType}/FAILURE`;
    this.FulfillType = `${rootType}/FULFILL`;
  }

  trigger(...[payload, meta]: TriggerArgs<P>): ActionRecord<P> {
    return this.record('TRIGGER', payload, meta) as ActionRecord<P>;
  }
  triggerWithName(name: string, ...[payload]: PayloadArgs<P>): ActionRecord<P> {
    return this.record('TRIGGER', payload, { name }) as ActionRecord<P>;
  }
  request(payload?: P | null, meta?: ActionMeta): ActionRecord<P> {
    return this.record('REQUEST', payload, meta) as ActionRecord<P>;
  }
  requestWithName(name: string, payload?: P | null): ActionRecord<P> {
    return this.request(payload, { name });
  }
  success(payload?: A | null, meta?: ActionMeta): ActionRecord<A> {
    return this.record('SUCCESS', payload, meta) as ActionRecord<A>;
  }
  successWithName(name: string, payload?: A | null): ActionRecord<A> {
    return this.success(payload, { name });
  }
  failure(payload?: unknown, meta?: ActionMeta): ActionRecord {
    return { ...this.record('FAILURE', payload, meta), error: true };
  }
  failureWithName(name: string, payload?: unknown): ActionRecord {
    return this.failure(payload, { name });
  }
  fulfill(meta: ActionMeta = defaultMeta()): ActionRecord<never> {
    return { type: this.FulfillType, meta };
  }
  fulfillWithName(name: string): ActionRecord<never> {
    return this.fulfill({ name });
  }

  private record(stage: ComplexActionStage, payload: unknown, meta: ActionMeta = defaultMeta()): ActionRecord {
    return {
      type: `${this.rootType}/${stage}`,
      payload: this.callback ? this.callback(stage, payload) : payload,
      meta,
    };
  }
}

/** An action with a single record type, which sets a value or starts an epic. */
export class SimpleAction<P = unknown> {
  constructor(
    readonly Type: string,
    readonly callback?: (payload: unknown) => unknown,
  ) {}

  trigger(...[payload, meta]: TriggerArgs<P>): ActionRecord<P> {
    const stored = (this.callback ? this.callback(payload) : payload) as P;
    return meta === undefined ? { type: this.Type, payload: stored } : { type: this.Type, payload: stored, meta };
  }
  triggerWithName(name: string, ...[payload]: PayloadArgs<P>): ActionRecord<P> {
    return this.trigger(...([payload, { name }] as unknown as TriggerArgs<P>));
  }
}

export function createComplexAction<P = unknown, A = unknown>(
  rootType: string,
  callback?: (stage: ComplexActionStage, payload: unknown) => unknown,
): ComplexAction<P, A> {
  return new ComplexAction<P, A>(rootType, callback);
}

export function createSimpleAction<P = unknown>(
  type: string,
  callback?: (payload: unknown) => unknown,
): SimpleAction<P> {
  return new SimpleAction<P>(type, callback);
}
