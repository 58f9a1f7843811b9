import { expect, test } from 'vitest';
import { applyMask } from './applyMask';

test.each([
  ['000 000 0000', '5551234567', '555 123 4567'],
  ['000 000 0000', '555 12', '555 12'],
  ['000 000 0000', '555', '555'],
  ['(000) 000-0000', '(5551', '(555) 1'],
  ['00/00', '2712345', '27/12'],
  ['00/00', '', ''],
])('with the mask "%s", formats "%s" as "%s"', (mask, text, read) => expect(applyMask(mask, text)).toBe(read));
