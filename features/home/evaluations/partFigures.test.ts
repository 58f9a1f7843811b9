import { expect, it } from 'vitest';
import { partFigure } from './partFigures';

it.each([
  [8.5, 'percent', '%85'],
  [0.57, 'percent', '%5.7'],
  [0, 'percent', '-'],
  [1250, 'star', '1250'],
])('formats %d with the icon %s as %s', (Value, Icon, text) => {
  expect(partFigure([{ Value, Icon }])).toBe(text);
});

it('hides a hidden value, and shows a missing one as a dash', () => {
  expect(partFigure([{ Value: 5, IsHidden: true }])).toBe('###');
  expect(partFigure(null)).toBe('-');
});
