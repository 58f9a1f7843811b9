export type Quality = 'bad' | 'slow' | 'good';

/** `avg` is in milliseconds, and `NaN` if one of the attempts has failed. */
function qualityOf(avg: number | undefined): Quality {
  if (avg === undefined || Number.isNaN(avg) || avg > 900) return 'bad';
  return avg >= 500 ? 'slow' : 'good';
}

/** Returns null while the connection has always been good: only a return to good is worth a message. */
export function nextQuality(current: Quality | null, avg: number | undefined): Quality | null {
  const quality = qualityOf(avg);
  return current === null && quality === 'good' ? null : quality;
}
