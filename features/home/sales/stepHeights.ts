/** One of the eleven steps from 0 to 100, or beyond. */
export interface Step {
  label: string;
  isCurrent: boolean;
  isReached: boolean;
}

const last = 10;

/** Returns the steps up to 100%. If more than 110% is reached, they end there instead. */
export function staircase(reached: number): Step[] {
  const top = reached > 110 ? reached : 100;
  return Array.from({ length: last + 1 }, (_, index) => {
    const begin = index * 10;
    const isCurrent = (begin <= reached && reached < begin + 10) || (index === last && reached > 100);
    const end = top === 100 ? begin : top - (top % 10) - (last - index) * 10;
    return {
      label: String(Math.round(isCurrent ? reached : end)),
      isCurrent,
      isReached: isCurrent || reached >= begin + 10,
    };
  });
}
