import { expect, it } from 'vitest';
import { plainValue, problemsOf, valuesOf } from './cardRules';

const card = {
  MsisdnNumber: '5550001122',
  CardNumber: '1234567812345678',
  BarcodeNumber: '1234567890123',
  ExpireNumber: '2712',
};

it.each([
  ['MsisdnNumber', '555 000 1122', '5550001122'],
  ['ExpireNumber', '27/12', '2712'],
  ['BarcodeNumber', '123 456 789 012 345', '1234567890123'],
  ['BarcodeNumber', '12345678901239', '1234567890123'],
] as const)('stores the %s "%s" as %s', (field, typed, kept) => {
  expect(plainValue(field, typed)).toBe(kept);
});

it('normalizes the notation of a stored card', () => {
  const written = { ...card, MsisdnNumber: '0555 000 11 22', CardNumber: '1234 5678 1234 5678', ExpireNumber: '27/12' };
  expect(valuesOf(written)).toEqual(card);
});

it('reports all errors of a card in the order of its fields', () => {
  expect(problemsOf(card)).toBeNull();
  expect(problemsOf({ ...card, ExpireNumber: '272' })).toMatch(
    /^Yanlış veya eksik tarih .* Lütfen tekrar deneyiniz\.$/,
  );
  expect(problemsOf({ ...card, ExpireNumber: '2713' })).toMatch(/^Yanlış veya eksik tarih/);
  expect(problemsOf({ ...card, BarcodeNumber: '12345678901234' })).toMatch(/13 haneli/);
  expect(problemsOf(valuesOf(null))).toMatch(/^Telefon .* kart .* barkod .* Son kullanma/);
});
