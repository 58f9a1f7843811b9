import { expect, it } from 'vitest';
import { participantsOf } from './participantsOf';

const outfit = (PartyUId: string, Name?: string, Code?: string) => ({ Party: { PartyUId, Name, Code } });
const outfits = [
  outfit('b', 'Işıl Ak', '17'),
  outfit('a', 'İnci Er', '28'),
  outfit('b', 'Işıl Ak', '17'),
  {},
  outfit('c'),
];

it.each([
  ['', ['b', 'a', 'c']],
  ['ışıl', ['b']],
  ['INCI', ['a']],
  ['8', ['a']],
  ['x', []],
])('finds each participant once for "%s"', (query, expected) =>
  expect(participantsOf(outfits, query).map(({ PartyUId }) => PartyUId)).toEqual(expected),
);
