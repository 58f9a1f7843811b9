import { expect, it } from 'vitest';
import { periodName } from './periodName';

it.each([
  ['2024-01-01T00:00:00', '2024-04-01T00:00:00', '1. Çeyrek 2024'],
  ['2023-12-31T21:00:00', '2024-03-31T21:00:00', '1. Çeyrek 2024'],
  ['2024-03-01T00:00:00', '2024-04-01T00:00:00', 'Mart 2024'],
  ['2024-01-31T21:00:00', '2024-02-29T21:00:00', 'Şubat 2024'],
])('names the period from %s to %s "%s"', (BeginTime, EndTime, label) => {
  expect(periodName({ BeginTime, EndTime })).toBe(label);
  expect(periodName({ BeginTime, EndTime, Name: '' })).toBe(label);
  expect(periodName({ BeginTime, EndTime, Name: 'Bahar' })).toBe('Bahar');
});
