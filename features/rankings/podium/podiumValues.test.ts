import { expect, test } from 'vitest';
import { podiumValues, shortName } from './podiumValues';

const value = (ValueInfoType: string, Icon?: string) => ({ Id: `${ValueInfoType} ${Icon}`, ValueInfoType, Icon });

test('leaves out scores, and shows other values only if there is no score', () => {
  const shown = (...all: ReturnType<typeof value>[]) => podiumValues(all).map(({ Icon }) => Icon);
  expect(shown(value('Answer', 'coins'), value('SCR', 'gem'), value('UNT', 'box'))).toEqual([
    'check-circle',
    'gem',
    'box',
  ]);
  expect(shown(value('Score'), value('UNT', 'box'), value('Duration'))).toEqual(['clock']);
  expect(podiumValues([value('UNT', 'box')], { kind: 'Quiz' })).toEqual([]);
  expect(podiumValues([value('UNT', 'certificate')], { showsCertificates: true })).toHaveLength(1);
});

test.each([
  ['Ali Veli', 'Ali V.'],
  ['Ali Veli Can', 'Ali C.'],
  ['Ali', 'Ali'],
  ['Ali Veli Can Tunç', 'Ali Veli Can Tunç'],
  ['Ali ', 'Ali '],
])('writes "%s" as "%s"', (name, short) => {
  expect(shortName(name)).toBe(short);
});
