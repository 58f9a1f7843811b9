import { expect, it } from 'vitest';
import { formatBuildNumber } from './formatBuildNumber';

it('shows large build numbers as dates', () => {
  const noon = new Date(2026, 2, 7, 12).getTime() / 1000;
  expect([formatBuildNumber('1700'), formatBuildNumber(String(noon))]).toEqual(['1700', '0703.2026']);
});
