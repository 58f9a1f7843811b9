import { expect, test } from 'vitest';
import type { FormPrize } from '#/data/records';
import { formPrizeBands, prizeCaption, winnersText } from './prizeBands';

const aPrize = (FormPrizeId: number, more: Partial<FormPrize> = {}): FormPrize => ({
  FormPrizeId,
  PrizeType: 'SCR',
  PrizeMechanism: 'FIX',
  PrizeValue: 10,
  ScoreType: { Name: 'Puan' },
  ...more,
});

test('groups prizes for the same ranks, treating null like a missing end', () => {
  const prizes = [
    aPrize(1, { MinLevel: null }),
    aPrize(2, { MinLevel: 1, MaxLevel: 3 }),
    aPrize(3),
    aPrize(4, { PrizeMechanism: 'PPC', MinLevel: 1, MaxLevel: 1 }),
  ];
  expect(formPrizeBands(prizes).map((band) => band.prizes.map(({ FormPrizeId }) => FormPrizeId))).toEqual([
    [1, 3],
    [2],
  ]);
});

test.each([
  ['10 Puan', {}],
  ['x3 Puan', { PrizeMechanism: 'MLT', PrizeValue: 3 }],
  ['%29 Puan', { PrizeMechanism: 'MLT', PrizeValue: 0.29 }],
  ['10', { ScoreType: null }],
])('shows a prize as "%s"', (text, more) => expect(prizeCaption(aPrize(1, more))).toBe(text));

test.each([
  [undefined, 'İlk 3 Kişi'],
  ['USR', 'İlk 3 Kişi'],
  ['GRT', 'İlk 3 Takım'],
])('with the party type %s, names the winners "%s"', (StatisticPartyUType, text) =>
  expect(winnersText({ MinLevel: 1, MaxLevel: 3 }, { StatisticPartyUType })).toBe(text),
);
