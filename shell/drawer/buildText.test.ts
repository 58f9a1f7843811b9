import { expect, it } from 'vitest';
import { buildText } from './buildText';

it('shows large build numbers as dates', () => {
  const noon = new Date(2026, 2, 7, 12).getTime() / 1000;
  expect([buildText('1700'), buildText(String(noon))]).toEqual(['1700', '0703.2026']);
});
