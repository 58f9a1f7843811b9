import type { GradientStop } from './ProgressArc';

/** An arc takes on a tenant's further colours as it fills. */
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
