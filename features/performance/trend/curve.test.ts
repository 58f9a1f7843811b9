import { expect, it } from 'vitest';
import { curveThrough } from './curve';

const heights = (...ys: number[]) => curveThrough(ys.map((y, i) => ({ x: i * 30, y })));

it('draws a straight line through points in a row', () => {
  expect(heights(5, 5, 5)).toBe('M0 5C10 5 20 5 30 5C40 5 50 5 60 5');
  expect(heights(0, 30, 60)).toBe('M0 0C10 10 20 20 30 30C40 40 50 50 60 60');
});

it('bends smoothly at a peak', () => {
  // The control points beside the peak are as high as the peak, so there is no corner.
  expect(heights(0, 30, 0)).toBe('M0 0C10 15 20 30 30 30C40 30 50 15 60 0');
});

it('draws a single point, two points and none', () => {
  expect([heights(), heights(7), heights(7, 9)]).toEqual(['', 'M0 7', 'M0 7C0 7 30 9 30 9']);
});
