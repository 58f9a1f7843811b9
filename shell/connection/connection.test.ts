import { expect, it } from 'vitest';
import { nextQuality } from './quality';
import { measure } from './tcp';

it('says something about the connection only once it has been worse than good', () => {
  expect(nextQuality(null, 100)).toBeNull();
  expect([900, 900.1, 500, 499.9, NaN].map((avg) => nextQuality('good', avg))).toEqual([
    'slow',
    'bad',
    'slow',
    'good',
    'bad',
  ]);
});

it('counts a measurement with one failed attempt as none', async () => {
  const result = await measure('http://host:81/Demo', async (seq) =>
    seq === 2 ? { seq, err: 'x' } : { seq, time: 5 },
  );
  expect(result).toMatchObject({ address: 'host', port: 81, attempts: 4, avg: NaN });
});
