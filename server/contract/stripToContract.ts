/*
 * Walks through a response along with its type from the contract and copies only listed fields.
 * Pages, results and lists are unwrapped first, and `recordOf` then handles each record and calls
 * `stripToContract` again for its fields. The options go along unchanged, so `expand` applies at
 * every depth.
 */
import type { PagedResult, Result } from '#/data/records';
import { fieldsOf, rowType, unreadable } from './tables';

export interface StripOptions {
  /** The words in the request's `expand` parameter. */
  expand: string[];
  /** Replaces empty values, and those that the request hasn't asked for. Undefined omits them. */
  emptyValue: null | undefined | Record<string, never>;
}

/** Returns the response with only what the contract promises, because a tenant's server may omit everything else. */
export function stripToContract(answer: unknown, type: string, options: StripOptions): unknown {
  // Simple values pass whatever their type says, because only names are filtered here.
  if (answer === null || typeof answer !== 'object') return answer;
  const [, isCounted, ofPage] = /^(counted )?page of (.*)$/.exec(type) ?? [];
  if (ofPage) {
    const { Data, PageNumber, HasNext, TotalPageCount, TotalRecordCount } = answer as PagedResult<unknown>;
    // Undefined for a plain `page of`, and spreading that adds no fields.
    const counts = isCounted && { TotalPageCount, TotalRecordCount };
    return { Data: listOf(Data, ofPage, options), PageNumber, HasNext, ...counts };
  }
  const [, ofResult] = /^result with (.*)$/.exec(type) ?? [];
  if (ofResult) {
    const Data = stripToContract((answer as Result).Data, ofResult, options);
    // `Data` comes last to replace any from the envelope with the one stripped by its own type.
    return { ...(stripToContract(answer, 'ServiceResult', options) as Result), Data };
  }
  const ofRow = rowType(type);
  if (ofRow && Array.isArray(answer)) return answer.map((row) => stripToContract(row, ofRow, options));
  return recordOf(answer as Record<string, unknown>, type, options);
}

/**
 * An empty page gets the tenant's empty value instead of `[]`: null, `{}` or undefined.
 */
const listOf = (rows: unknown[], type: string, options: StripOptions) =>
  rows.length ? rows.map((row) => stripToContract(row, type, options)) : options.emptyValue;

const logged = new Set<string>();

/** Logs each omitted field once, because a new screen may expect it. */
function logOmitted(type: string, names: string[]) {
  for (const field of names.map((name) => `${type}.${name}`)) {
    if (!logged.has(field)) console.log(`${field} is omitted, because server/contract/records.txt doesn't list it`);
    logged.add(field);
  }
}

function recordOf(record: Record<string, unknown>, type: string, options: StripOptions): unknown {
  const fields = fieldsOf(type);
  // Other names without a record are errors in the tables, so they throw instead of letting data
  // through.
  if (!fields) return type === 'any' ? record : unreadable(type);
  const isListed = (name: string) => fields.some((field) => field.name === name);
  logOmitted(
    type,
    Object.keys(record).filter((name) => record[name] !== undefined && !isListed(name)),
  );
  const kept = fields.map(({ name, type, isOptional, words }) => {
    const value = record[name];
    // One matching word is enough: a field with `a|b` is included for `expand=b`.
    const isAsked = !words.length || words.some((word) => options.expand.includes(word));
    // Required fields keep null or `[]`, since the contract promises them.
    const isEmpty = isOptional && (value === null || (Array.isArray(value) && !value.length));
    // A listed field that the record lacks stays undefined even if `emptyValue` is null, and JSON
    // leaves it out.
    return [name, isAsked && !isEmpty ? stripToContract(value, type, options) : options.emptyValue];
  });
  return Object.fromEntries(kept) as unknown;
}
