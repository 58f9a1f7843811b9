import { expect, it } from 'vitest';
import type { ValueInfo } from '#/data/records';
import { popupValues } from './chosenValues';

const shown = (...values: [string, number][]) => {
  const infos = values.map(([ValueInfoType, Value]): ValueInfo => ({ ValueInfoType, Value, Icon: 'own' }));
  const kinds = popupValues(infos).map((info) => info.ValueInfoType);
  // The rows in the list must keep their icons.
  expect(infos.every((info) => info.Icon === 'own')).toBe(true);
  return kinds;
};

it('shows either the score or the answers, and no unknown values', () => {
  expect(shown(['Duration', 12], ['Answer', 8], ['Score', 0], ['UNT', 3])).toEqual(['Duration', 'Answer']);
  expect(shown(['Duration', 12], ['Answer', 8], ['Score', 40])).toEqual(['Duration', 'Score']);
});
