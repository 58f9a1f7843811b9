import { describe, expect, it } from 'vitest';
import { addressOf } from './calls';

describe('the address of a request', () => {
  it.each([
    ['omits empty fields', '/a', 'one=One two=Two', { One: 0, Two: 'x' }, '/a?two=x'],
    ['keeps the given order', '/a', 'b a', { a: 1, b: 2 }, '/a?b=2&a=1'],
    ['sends false if the field is marked with ~', '/a', 'one=One~ two=Two~', { One: false, Two: null }, '/a?one=false'],
    ['always sends fixed values and fields marked with !', '/a', 'kind:COY code={}!', '', '/a?kind=COY&code='],
    ['needs no payload', '/a', 'one=One', null, '/a'],
    ['has no optional query string without a payload', '/a', '? one=One! kind:COY', null, '/a'],
    ['has an optional query string with a payload', '/a', '? one=One! kind:COY', {}, '/a?one=&kind=COY'],
    ['encodes a search text', '/a', 'query=Query', { Query: 'ali & veli=?' }, '/a?query=ali%20%26%20veli%3D%3F'],
    ['keeps commas readable', '/a', 'expand=Expand', { Expand: 'GRP,TIT' }, '/a?expand=GRP,TIT'],
    ['encodes an id as one path segment', '/a/{Id}/b', '', { Id: '../x?y#z' }, '/a/..%2Fx%3Fy%23z/b'],
    ['accepts a plain value as payload', '/a/{}/b', '', 7, '/a/7/b'],
  ])('%s', (_rule, path, query, payload, expected) => expect(addressOf(path, query)(payload)).toBe(expected));

  it.each([null, {}, { Id: null }])('throws without an id: %j', (payload) =>
    expect(() => addressOf('/a/{Id}')(payload)).toThrow(),
  );

  it.each(['.', '..'])('throws for the id "%s", which would lead to another resource', (id) =>
    expect(() => addressOf('/a/{Id}')({ Id: id })).toThrow(),
  );
});
