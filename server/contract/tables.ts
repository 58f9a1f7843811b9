/*
 * Parses the contract's text files once, when the module is loaded, into code lists, records and a
 * router of requests. The records have to be read before the requests, whose bodies and fields can
 * refer to them. A syntax error throws during loading, so it stops everything that imports these
 * tables.
 */
import { readFileSync } from 'node:fs';
import { Router } from '../router';

// README.md explains the notation.

interface Field {
  name: string;
  type: string;
  isOptional: boolean;
  /** If not empty, responses only contain the field if `expand` has one of these words. */
  words: string[];
}

export interface Request {
  query: Field[];
  /**
   * Either one type for the whole body, such as `[Mission]`, or the fields of an object.
   */
  body: string | Field[];
  answer: string;
}

/** Returns each line without indentation, with the indented lines below it. */
function entriesOf(file: string): [head: string, rest: string][] {
  // Comments have to go before the split, because one at the start of a line would begin an entry
  // of its own.
  const text = readFileSync(new URL(`${file}.txt`, import.meta.url), 'utf8').replace(/^\s*#.*\n|^\n/gm, '');
  return text.split(/\n(?=\S)/).map((entry) => {
    const [head = '', ...rest] = entry.trimEnd().split('\n');
    return [head, rest.join('\n')];
  });
}

const lists = new Map<string, string[]>();
const records = new Map<string, Field[]>();

function fieldsIn(text = ''): Field[] {
  const fields = new Map<string, Field>();
  for (const part of text.trim().split(/,\s+/).filter(Boolean)) {
    // `Nodes?: [Node] with Nodes` becomes an optional field of type `[Node]` with one word, while
    // `Title` alone is a required text.
    const [, base, name = '', mark, type = 'text', words] =
      /^(\.\.\.)?(\w+)(\?)?(?::\s+(.+?))?(?:\s+with\s+(\S+))?$/.exec(part) ?? unreadable(part);
    // `...Name` copies the fields of a record, which must be defined further up. A field that
    // follows with the same name replaces the copy.
    const added = base ? (records.get(name) ?? unreadable(part)) : [];
    for (const field of added) fields.set(field.name, field);
    if (!base) fields.set(name, { name, type, isOptional: !!mark, words: words?.split('|') ?? [] });
  }
  return [...fields.values()];
}

export function unreadable(text: string): never {
  throw new Error(`Syntax error in server/contract/ at "${text}"`);
}

for (const [head, rest] of entriesOf('records')) {
  const [name = '', codes] = head.split(' = ');
  if (codes === undefined) records.set(name, fieldsIn(rest));
  else lists.set(name, codes.split('|'));
}

function requestOf(head: string, rest: string): [address: string, Request] {
  const [address = '', answer = unreadable(head)] = head.split(' -> ');
  // A part starts at exactly four spaces, so lines with deeper indentation continue it.
  const part = (name: string) =>
    rest
      .split(/^ {4}(?=\w)/m)
      .find((lines) => lines.startsWith(`${name} `))
      ?.slice(name.length);
  const body = part('body')?.trim() ?? '';
  // A single word is a type only if a record has that name. Otherwise it is read as a field.
  const isOneType = body === 'any' || body.startsWith('[') || records.has(body);
  return [address, { answer, query: fieldsIn(part('query')), body: isOneType ? body : fieldsIn(body) }];
}

const areas = ['people', 'missions', 'forms', 'rewards', 'communication'];

export const requests = new Router(
  areas.map((area) => Object.fromEntries(entriesOf(area).map(([head, rest]) => requestOf(head, rest)))),
);

export const rowType = (type: string): string | undefined => /^\[(.*)\]$/.exec(type)?.[1];
export const fieldsOf = (type: string): Field[] | undefined => records.get(type);
/**
 * A code that names no list stands for itself: if `State` is `A|B`, `State|C` gives A, B and C.
 */
export const codesOf = (type: string): string[] => type.split('|').flatMap((code) => lists.get(code) ?? code);
