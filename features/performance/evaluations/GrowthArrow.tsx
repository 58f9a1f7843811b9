import { Icon } from '#/ui-kit/base';

/** Shows whether a value has risen, fallen or stayed the same since the previous period. */
export function GrowthArrow({ rate }: { rate: number | null | undefined }) {
  if (!rate) return <Icon name="minus" size={18} color="SecondaryTextColor" />;
  return rate > 0 ? (
    <Icon name="arrow-up" size={18} color="Progress" />
  ) : (
    <Icon name="arrow-down" size={18} color="ErrorColor" />
  );
}
