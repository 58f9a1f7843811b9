import { expect, it } from 'vitest';
import { partFigure } from './partFigures';

it.each([
  [8.5, 'percent', '%85'],
  [0.57, 'percent', '%5.7'],
  [0, 'percent', '-'],
  [1250, 'star', '1250'],
])('%d with the sign %s reads %s', (Value, Icon, text) => {
  expect(partFigure([{ Value, Icon }])).toBe(text);
});

it('a hidden figure stays hidden, and a missing one is a dash', () => {
  expect(partFigure([{ Value: 5, IsHidden: true }])).toBe('###');
  expect(partFigure(null)).toBe('-');
});
