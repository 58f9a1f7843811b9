import { Icon } from '#/ui-kit/base';

export const doneGreen = '#0CA86F';

/** Something is reached: a level, a part of it, or a place that wins. */
export function DoneMark({ size = 16 }: { size?: number }) {
  return <Icon name="check-circle" size={size} color={doneGreen} />;
}
