import { expect, it } from 'vitest';
import { isEmailAddress } from './isEmailAddress';

it.each([
  ['ayse@brellium.test', true],
  ['ayşe.yılmaz+1@alt.brellium.com.tr', true],
  ['"ayşe yılmaz"@brellium.test', true],
  ['', false],
  ['ayse', false],
  ['ayse@brellium', false],
  ['ayse@brellium.t', false],
  ['ayse..yilmaz@brellium.test', false],
  ['ayse@brellium.test ', false],
])('accepts %j as an address: %s', (text, isAddress) => {
  expect(isEmailAddress(text)).toBe(isAddress);
});
