import { expect, it } from 'vitest';
import { createTour } from './tour';

it('starts at the lowest number and skips duplicates', () => {
  const tour = createTour();
  const measure = async () => null;
  for (const zone of [3, -1, 2, 3, 9]) tour.addStep({ zone, text: String(zone), measure });
  const seen: (number | undefined)[] = [];
  tour.on('stepChange', (step) => seen.push(step?.zone));
  tour.start();
  expect(tour.isFirst()).toBe(true);
  tour.next();
  tour.next();
  expect(tour.isLast()).toBe(true);
  tour.next();
  tour.previous();
  expect(seen).toEqual([2, 3, 9, 3]);
});
