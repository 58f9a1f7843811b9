import { expect, it } from 'vitest';
import { phoneDigits } from './phoneNumber';

it.each(['(555) 123 45 67', '+90 555 123 45 67', '0555 123 45 67', '00905551234567', '5551234567 8'])(
  'finds the number in "%s"',
  (text) => expect(phoneDigits(text)).toBe('5551234567'),
);
