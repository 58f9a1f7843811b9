/*
 * Compares a request with its entry in the contract and describes each difference with its path,
 * such as `body.Page`. `mismatchesIn` and `unknownFields` call each other to descend through lists
 * and records. Parameters are converted from strings first, so the same checks serve addresses and
 * bodies. Listed fields that a request lacks aren't reported.
 */
import { codesOf, fieldsOf, type Request, rowType } from './tables';

type Field = Request['query'][number];

/**
 * These checks don't convert, so the string "7" is no `number`. Parameters need `valueIn` first.
 */
const kinds: Record<string, (value: unknown) => boolean> = {
  any: () => true,
  text: (value) => typeof value === 'string',
  id: (value) => typeof value === 'number' || (typeof value === 'string' && value !== ''),
  number: Number.isFinite,
  integer: Number.isInteger,
  boolean: (value) => typeof value === 'boolean',
  time: (value) => typeof value === 'string' && !Number.isNaN(Date.parse(value)),
};

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** Returns the parts of a value that don't match its type, each with its path. */
function mismatchesIn(value: unknown, type: string, place: string): string[] {
  const ofRow = rowType(type);
  // The rows share one path without an index, and an empty list always matches.
  if (ofRow && Array.isArray(value)) return value.flatMap((row) => mismatchesIn(row, ofRow, place));
  const fields = fieldsOf(type);
  if (fields && isRecord(value)) return unknownFields(Object.entries(value), fields, `${place}.`);
  // `??` reaches the code lists only if `kinds` lacks the type, so a false from a kind is final. A
  // list or record type gets here only with a value of another shape, which is reported whole.
  const isKnown = !ofRow && !fields && (kinds[type]?.(value) ?? codesOf(type).includes(String(value)));
  return isKnown ? [] : [`${place} = ${JSON.stringify(value)}, not ${type}`];
}

function unknownFields(values: [string, unknown][], fields: Field[], place = ''): string[] {
  return values.flatMap(([name, value]) => {
    // Unlike in `Query`, the case of names matters here.
    const field = fields.find((one) => one.name === name);
    if (!field) return [`${place}${name}`];
    return value === null && field.isOptional ? [] : mismatchesIn(value, field.type, place + name);
  });
}

/** Converts a parameter from an address, where everything is a string. */
function valueIn(text: string, type: string): unknown {
  // `CON,NEW` becomes two values, so only the unlisted one is reported.
  if (rowType(type)) return text.split(',');
  // Blank text stays a string, because `Number` would turn it into a valid 0. Other text becomes
  // NaN, which fails the check and is reported as null.
  if (type === 'integer' || type === 'number') return text.trim() ? Number(text) : text;
  return type === 'boolean' ? ({ true: true, false: false }[text] ?? text) : text;
}

/** Returns the names in a request that the contract doesn't list, and the values of another type. */
export function unknownIn({ query, body }: Request, asked: Iterable<[string, string]>, sent: unknown): string[] {
  const values = [...asked].map(([name, text]): [string, unknown] => {
    const type = query.find((field) => field.name === name)?.type ?? '';
    return [name, valueIn(text, type)];
  });
  const parts = sent instanceof FormData ? Object.fromEntries(sent) : sent;
  // A missing body passes if the contract lists fields or `any`, but not if it names another type.
  const inBody =
    typeof body === 'string'
      ? mismatchesIn(parts, body, 'body')
      : unknownFields(Object.entries(parts ?? {}), body, 'body.');
  return [...unknownFields(values, query), ...inBody];
}
