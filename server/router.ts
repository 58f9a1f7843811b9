import type { IncomingHttpHeaders } from 'node:http';
import type { AccessClaims } from './identity/tokens';
import type { Query } from './Query';
import type { Person } from './world/people';
import type { World } from './world/World';

/** A request that needs no signed-in user. */
export interface OpenCall {
  world: World;
  /** The address of the tenant's back end, without a trailing "/". */
  base: string;
  params: Record<string, string>;
  query: Query;
  /** Handlers read it through `withBody`. */
  uncheckedBody: unknown;
  headers: IncomingHttpHeaders;
  claims: AccessClaims | null;
}

/** A request of a signed-in user. */
export interface Call extends OpenCall {
  me: Person;
  /** The user in the path, or else the signed-in one. `personIn` has checked that `me` may access them. */
  person: Person;
}

export type Handler<C extends OpenCall = Call> = (call: C) => unknown;

/** Handlers by pattern, such as "GET /api/Missions/{id}". "{a,b/{id}}" stands for either of two paths. */
export type Routes<C extends OpenCall = Call> = Record<string, Handler<C>>;

interface Row<T> {
  segments: string[];
  value: T;
}

/** Finds the value of the pattern that matches a request. */
export class Router<T> {
  private readonly rows = new Map<string, Row<T>[]>();

  constructor(tables: Record<string, T>[]) {
    for (const [pattern, value] of tables.flatMap((table) => Object.entries(table))) {
      const [method = '', path = ''] = pattern.split(' ');
      for (const alternative of expand(path)) {
        const segments = alternative.split('/').slice(1);
        const key = `${method} ${segments.length}`;
        this.rows.set(key, [...(this.rows.get(key) ?? []), { segments, value }]);
      }
    }
    // Literal segments win over parameters, regardless of the order in the tables.
    for (const rows of this.rows.values()) {
      rows.sort((a, b) => sortKey(a).localeCompare(sortKey(b)));
    }
  }

  find(method: string, path: string): { value: T; params: Record<string, string> } | null {
    const segments = path.split('/').slice(1).map(decode);
    for (const row of this.rows.get(`${method} ${segments.length}`) ?? []) {
      const params = match(row.segments, segments);
      if (params) return { value: row.value, params };
    }
    return null;
  }
}

function sortKey(row: Row<unknown>): string {
  return row.segments.map((segment) => (segment.includes('{') ? '1' : '0')).join('');
}

function match(pattern: string[], segments: string[]): Record<string, string> | null {
  const params: Record<string, string> = {};
  for (const [i, part] of pattern.entries()) {
    const given = segments[i] ?? '';
    // A parameter can have text around it, as in "{key}-policy-1.html".
    const [, before = '', name, after = ''] = /^(.*)\{(\w+)\}(.*)$/.exec(part) ?? [];
    const isMatch = name ? given.startsWith(before) && given.slice(before.length).endsWith(after) : given === part;
    if (!isMatch) return null;
    if (name) params[name] = given.slice(before.length, given.length - after.length);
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

/**
 * Returns a path for each alternative: "/api/{a,b/{id}}" gives "/api/a" and "/api/b/{id}". Braces without a comma are a
 * parameter.
 */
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
