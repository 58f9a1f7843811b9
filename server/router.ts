import type { IncomingHttpHeaders } from 'node:http';
import type { AccessClaims } from './identity/tokens';
import type { Query } from './Query';
import type { Person } from './world/people';
import type { World } from './world/World';

/** One request as its route sees it, whoever sent it. */
export interface OpenCall {
  world: World;
  /** Address of this theme key's part of the back end, without a trailing "/". */
  base: string;
  params: Record<string, string>;
  query: Query;
  /** The body as it came. Routes read it by way of `taking`, which checks it. */
  sent: unknown;
  headers: IncomingHttpHeaders;
  claims: AccessClaims | null;
}

/** A request of somebody who is signed in. */
export interface Call extends OpenCall {
  me: Person;
  /** Whom the path names; otherwise the signed-in person. Who may name whom stands in access.ts. */
  person: Person;
}

export type Handler<C extends OpenCall = Call> = (call: C) => unknown;

/** "GET /api/Missions/{id}" to what answers it. "{a,b/{id}}" stands for one row per alternative. */
export type Routes<C extends OpenCall = Call> = Record<string, Handler<C>>;

interface Row<T> {
  segments: string[];
  value: T;
}

/** Finds what a table holds for an address: a handler, or what is known of the request. */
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
    // Written-out names win over parameters, wherever they stand in a table.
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
    const [, before = '', name, after = ''] = /^(.*)\{(\w+)\}(.*)$/.exec(part) ?? [];
    const isLike = name ? given.startsWith(before) && given.slice(before.length).endsWith(after) : given === part;
    if (!isLike) return null;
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
