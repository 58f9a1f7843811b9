import type { GradientStop } from './ProgressArc';

/** Returns a gradient that gets more of the tenant's colors as the arc fills. */
export function fillingGradient(
  progress: number,
  first: string,
  middle: string | null | undefined,
  last: string,
): GradientStop[] {
  const stops = [
    { offset: 0, color: first },
    { offset: 50, color: progress > 30 && middle ? middle : first },
  ];
  return progress > 70 ? [...stops, { offset: 100, color: last }] : stops;
}
