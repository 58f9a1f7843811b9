import { expect, it } from 'vitest';
import { allowanceText } from './allowanceText';

it.each([
  [[], '0/0'],
  [[{ ThresholdValue: null, SendableMaxCount: null }], '0/0'],
  [[{ ThresholdValue: 5, SendableMaxCount: 5 }], '0/5'],
  [
    [
      { ThresholdValue: 5, SendableMaxCount: 0 },
      { ThresholdValue: 9, SendableMaxCount: 9 },
    ],
    '5/5',
  ],
])('formats %j as %s', (conditions, text) => {
  expect(allowanceText(conditions)).toBe(text);
});
