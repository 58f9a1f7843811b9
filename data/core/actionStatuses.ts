/*
 * Tracks the requests of a slice by folding their records into a map that is copied, not changed.
 * A record type is split into root type and stage: REQUEST adds an entry, SUCCESS and FAILURE
 * replace it, and FULFILL removes it. An entry therefore lasts until FULFILL, and its presence is
 * what `hasActionStatuses` goes by. The functions that read the map also accept null or undefined
 * in its place.
 */
import type { ActionRecord, RequestType } from './actions';

export class ComplexActionStatus {
  readonly isFetching: boolean;
  readonly hasError: boolean;
  readonly error: unknown;

  constructor(
    readonly rootType: string,
    isFetching?: boolean,
    hasError?: boolean,
    error?: unknown,
  ) {
    this.isFetching = isFetching || false;
    this.hasError = hasError || false;
    this.error = error || '';
  }
}

/** The running requests of a slice, by root type. */
export type ActionStatuses = Readonly<Record<string, ComplexActionStatus>>;

/**
 * Null is stored too, as the result for text of another form, so only undefined means that a type
 * hasn't been split yet.
 */
const stageTypes = new Map<string, readonly [rootType: string, stage: string] | null>();

/** Splits a record type into root type and stage. Returns null for a text of another form. */
export function stageOf(type: string): readonly [rootType: string, stage: string] | null {
  let found = stageTypes.get(type);
  if (found === undefined) {
    const parts = type.split('/');
    const stage = parts.pop() ?? '';
    // `a/b/REQUEST` gives `a/b` and `REQUEST`. Text without a slash leaves no parts after the pop,
    // and three slashes leave three, so both give null.
    found = parts.length === 1 || parts.length === 2 ? [parts.join('/'), stage] : null;
    stageTypes.set(type, found);
  }
  return found;
}

/** Returns the stage of a record that a request has emitted, or null if the record belongs to another action. */
export function stageIn(trigger: ActionRecord, { type }: ActionRecord): string | null {
  const [rootType, stage] = stageOf(type) ?? [];
  return stage && `${rootType}/TRIGGER` === trigger.type ? stage : null;
}

export function actionStatusesReducer(statuses: ActionStatuses = {}, record: ActionRecord): ActionStatuses {
  // Types of another form fall through to the default, which returns the same object, so a
  // comparison by reference sees no change.
  const [rootType, stage] = stageOf(record.type) ?? ['', ''];
  switch (stage) {
    case 'REQUEST':
    case 'SUCCESS':
      return { ...statuses, [rootType]: new ComplexActionStatus(rootType, true) };
    case 'FAILURE':
      return { ...statuses, [rootType]: new ComplexActionStatus(rootType, true, true, record.payload) };
    case 'FULFILL': {
      const { [rootType]: _done, ...others } = statuses;
      return others;
    }
    default:
      return statuses;
  }
}

type MaybeStatuses = ActionStatuses | null | undefined;

export type RequestOrRootType = string | { readonly rootType: RequestType };
export const rootTypeOf = (request: RequestOrRootType): string =>
  typeof request === 'string' ? request : request.rootType;

/** Whether any of the listed requests is still running. */
export function hasActionStatuses(
  statuses: MaybeStatuses,
  requests: readonly RequestOrRootType[] | null | undefined,
): boolean {
  return !!statuses && !!requests && requests.some((request) => statuses[rootTypeOf(request)]);
}

export function getActionStatus(statuses: MaybeStatuses, rootType: string): ComplexActionStatus | null {
  return statuses?.[rootType] ?? null;
}

export function getOrDefaultActionStatus(statuses: MaybeStatuses, rootType: string): ComplexActionStatus {
  return getActionStatus(statuses, rootType) ?? new ComplexActionStatus(rootType);
}

export function filterActionStatuses(
  statuses: MaybeStatuses,
  rootTypes: readonly string[] | null | undefined,
): ComplexActionStatus[] {
  // The empty array makes flatMap drop root types without an entry. The others keep the order of
  // `rootTypes`.
  return (rootTypes ?? []).flatMap((rootType) => getActionStatus(statuses, rootType) ?? []);
}
