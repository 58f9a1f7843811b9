import type { ApiError } from '../records';
import { RequestError } from './ajax';

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lists of records without their empty rows, however deep they lie. Lists of plain values keep their gaps. */
function withoutEmptyRows(value: unknown): unknown {
  if (Array.isArray(value)) {
    const rows = value.every((row) => row === null || typeof row === 'object') ? value.filter((row) => row) : value;
    return rows.map(withoutEmptyRows);
  }
  if (!isRecord(value)) return value;
  for (const [name, member] of Object.entries(value)) {
    if (typeof member === 'object' && member !== null) value[name] = withoutEmptyRows(member);
  }
  return value;
}

/** What has been read, fit for the rest of the application. The server's own refusal is a failure, also as a 200. */
export function admitted<A>(body: A): A {
  if (isRecord(body) && body.IsError === true) throw new RequestError(body as ApiError);
  return withoutEmptyRows(body) as A;
}
