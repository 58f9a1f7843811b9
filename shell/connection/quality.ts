export type Quality = 'bad' | 'slow' | 'good';

/** By the mean time of a measurement in milliseconds. A measurement with a failed attempt has none. */
function qualityOf(avg: number | undefined): Quality {
  if (avg === undefined || Number.isNaN(avg) || avg > 900) return 'bad';
  return avg >= 500 ? 'slow' : 'good';
}

/** A good connection is only worth a word after a worse one. */
export function nextQuality(current: Quality | null, avg: number | undefined): Quality | null {
  const found = qualityOf(avg);
  return current === null && found === 'good' ? null : found;
}
