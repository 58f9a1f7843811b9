import type { IncomingMessage } from 'node:http';
import type { AccessClaims } from './identity/tokens';
import type { Person } from './world/people';
import type { World } from './world';

/** One request as its route sees it. */
export interface Call {
  world: World;
  /** Address of this theme key's part of the back end, without a trailing "/". */
  base: string;
  params: Record<string, string>;
  query: Query;
  body: unknown;
  request: IncomingMessage;
  /** The signed-in person. Only open routes run without one, and reading it there is a mistake. */
  me: Person;
  claims: AccessClaims | null;
}

export type Handler = (call: Call) => unknown;

/** "GET /api/Missions/{id}" to what answers it. "{a,b/{id}}" stands for one row per alternative. */
export type Routes = Record<string, Handler>;

/** A body that is sent with a status of its own or that is no JSON. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body: unknown,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Ends a call with an error answer. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

export function notFound(what: string): never {
  throw new Refusal(404, '404', `${what} bulunamadı.`);
}

/** Query values by name in any letter case: callers write both "pageNumber" and "PageNumber". */
export class Query {
  private readonly values = new Map<string, string>();

  constructor(search: URLSearchParams) {
    for (const [name, value] of search) {
      this.values.set(name.toLowerCase(), value);
    }
  }

  text(name: string): string {
    return this.values.get(name.toLowerCase()) ?? '';
  }

  number(name: string): number {
    return Number(this.text(name)) || 0;
  }

  flag(name: string): boolean {
    return this.text(name).toLowerCase() === 'true';
  }

  list(name: string): string[] {
    return this.text(name)
      .split(',')
      .map((part) => part.trim())
      .filter(Boolean);
  }

  has(name: string): boolean {
    return this.values.has(name.toLowerCase());
  }
}

interface Row {
  segments: string[];
  handler: Handler;
}

export class Router {
  private readonly rows = new Map<string, Row[]>();

  constructor(...tables: Routes[]) {
    for (const [pattern, handler] of tables.flatMap((table) => Object.entries(table))) {
      const [method = '', path = ''] = pattern.split(' ');
      for (const alternative of expand(path)) {
        const segments = alternative.split('/').slice(1);
        const key = `${method} ${segments.length}`;
        this.rows.set(key, [...(this.rows.get(key) ?? []), { segments, handler }]);
      }
    }
    // Written-out names win over parameters, wherever they stand in a table.
    for (const rows of this.rows.values()) {
      rows.sort((a, b) => (sortKey(a) < sortKey(b) ? -1 : 1));
    }
  }

  find(method: string, path: string): { handler: Handler; params: Record<string, string> } | null {
    const segments = path.split('/').slice(1).map(decode);
    for (const row of this.rows.get(`${method} ${segments.length}`) ?? []) {
      const params = match(row.segments, segments);
      if (params) return { handler: row.handler, params };
    }
    return null;
  }
}

function sortKey(row: Row): string {
  return row.segments.map((segment) => (segment.startsWith('{') ? '1' : '0')).join('');
}

function match(pattern: string[], segments: string[]): Record<string, string> | null {
  const params: Record<string, string> = {};
  for (const [i, part] of pattern.entries()) {
    const given = segments[i] ?? '';
    if (part.startsWith('{')) params[part.slice(1, -1)] = given;
    else if (part !== given) return null;
  }
  return params;
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}

/** Opens the first list of alternatives, then the next. A pair of braces without a comma is a parameter. */
function expand(path: string): string[] {
  for (let start = path.indexOf('{'); start >= 0; start = path.indexOf('{', start + 1)) {
    const parts = [''];
    let depth = 1;
    let end = start + 1;
    for (; depth > 0 && end < path.length; end++) {
      const letter = path.charAt(end);
      if (letter === '{') depth++;
      if (letter === '}') depth--;
      if (letter === ',' && depth === 1) parts.push('');
      else if (depth > 0) parts[parts.length - 1] += letter;
    }
    if (parts.length > 1) {
      return parts.flatMap((part) => expand(path.slice(0, start) + part + path.slice(end)));
    }
  }
  return [path];
}
