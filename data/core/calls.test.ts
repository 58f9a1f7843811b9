import { describe, expect, it } from 'vitest';
import { addressOf } from './calls';

describe('the address of a call', () => {
  it.each([
    ['leaves out what is empty', '/a', 'one=One two=Two', { One: 0, Two: 'x' }, '/a?two=x'],
    ['keeps the order of the row', '/a', 'b a', { a: 1, b: 2 }, '/a?b=2&a=1'],
    ['sends false where it says something', '/a', 'one~=One two~=Two', { One: false, Two: null }, '/a?one=false'],
    ['always sends what the server insists on', '/a', 'kind:COY code!={}', '', '/a?kind=COY&code='],
    ['needs no payload', '/a', 'one=One', null, '/a'],
    ['may ask for nothing in particular', '/a', '? one!=One kind:COY', null, '/a'],
    ['or for something', '/a', '? one!=One kind:COY', {}, '/a?one=&kind=COY'],
    [
      'keeps a search text in one value',
      '/a',
      'query=Query',
      { Query: 'ali & veli=?' },
      '/a?query=ali%20%26%20veli%3D%3F',
    ],
    ['keeps commas between codes', '/a', 'expand=Expand', { Expand: 'GRP,TIT' }, '/a?expand=GRP,TIT'],
    ['keeps an id in one segment', '/a/{Id}/b', '', { Id: '../x?y#z' }, '/a/..%2Fx%3Fy%23z/b'],
    ['takes a bare value', '/a/{}/b', '', 7, '/a/7/b'],
  ])('%s', (_rule, path, query, payload, expected) => expect(addressOf(path, query)(payload)).toBe(expected));

  it.each([null, {}, { Id: null }])('is refused without its id: %j', (payload) =>
    expect(() => addressOf('/a/{Id}')(payload)).toThrow(),
  );

  it.each(['.', '..'])('is refused for the id "%s", which would name another resource', (id) =>
    expect(() => addressOf('/a/{Id}')({ Id: id })).toThrow(),
  );
});
