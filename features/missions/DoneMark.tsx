import { Icon } from '#/ui-kit/base';

export const doneGreen = '#0CA86F';

/** Marks completed levels and partitions, and prizes that the user wins. */
export function DoneMark({ size = 16 }: { size?: number }) {
  return <Icon name="check-circle" size={size} color={doneGreen} />;
}
