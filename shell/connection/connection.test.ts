/*
 * Checks the limits of the quality levels and how a failed attempt affects the average.
 */
import { expect, it } from 'vitest';
import { nextQuality } from './quality';
import { measure } from './tcp';

it('reports a good connection only after a worse one', () => {
  expect(nextQuality(null, 100)).toBeNull();
  expect([900, 900.1, 500, 499.9, NaN].map((avg) => nextQuality('good', avg))).toEqual([
    'slow',
    'bad',
    'slow',
    'good',
    'bad',
  ]);
});

// Attempts count from 0, so the third one fails. It has no `time`, which turns the whole sum into
// `NaN`.
it('returns no average if one attempt fails', async () => {
  const result = await measure('http://host:81/Demo', async (seq) =>
    seq === 2 ? { seq, err: 'x' } : { seq, time: 5 },
  );
  expect(result).toMatchObject({ address: 'host', port: 81, attempts: 4, avg: NaN });
});
