import type { ApiError } from '../records';

/** The slice that must receive a record, and what a request was asked for. */
export interface ActionMeta {
  name?: string;
  /**
   * What a step's answer is for, where it doesn't tell by itself. Of what is sent with one, such as the answers to the
   * questions of a quiz, only the last counts.
   */
  for?: string | number | null;
  /** Marks records that only empty a slice, so that pipelines don't take them for answers. */
  clearing?: true;
}

export interface ActionRecord<P = unknown> {
  type: string;
  payload?: P;
  meta?: ActionMeta;
  error?: true;
  /** On a list that has come in one go, how many of its pages it holds. */
  pageCount?: number;
  /** On the failure of a request that only reads: what asks for it again. */
  trigger?: ActionRecord;
  /** On the failure of any other request: why the server has refused it, or null where it may have got through. */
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
/** The arguments of `trigger`: a payload may be left out only where the call needs none. */
export type TriggerArgs<P> =
  Unneeded<P> extends true ? [payload?: P | null, meta?: ActionMeta] : [payload: P, meta?: ActionMeta];
export type PayloadArgs<P> = Unneeded<P> extends true ? [payload?: P | null] : [payload: P];

// The misspelt name is what stores and screens know as "no slice at all".
const defaultMeta = (): ActionMeta => ({ name: 'Commmon' });
/** Whether a record is for a slice of its own choice. */
const isNamed = (meta: ActionMeta | undefined): meta is ActionMeta & { name: string } =>
  !!meta?.name && meta.name !== 'Commmon';

/** What is sent from somewhere, or follows from a record, belongs to the slice there, unless it names another one. */
export const inSlice = (record: ActionRecord, name: string | undefined): ActionRecord =>
  isNamed(record.meta) || !isNamed({ name }) ? record : { ...record, meta: { ...record.meta, name } };

/** The text that names a request: statuses, loaders and failures are found by it. */
export type RequestType = string & { readonly [isRequest]: true };
declare const isRequest: unique symbol;

/** A request: five record types made of one root type. P is what a trigger carries, A what the server answers. */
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

/** One record type that sets a value in a slice or starts a pipeline. */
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
