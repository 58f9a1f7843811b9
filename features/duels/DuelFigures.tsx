import type { ReactElement } from 'react';
import type { ValueInfo } from '#/data/records';
import { Icon } from '#/ui-kit/base';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

const icons: Partial<Record<string, ReactElement>> = {
  'clock-outline': <Icon outline="clock-outline" size={18} color="PrimaryDarkColor" />,
  'check-circle-outline': <Icon outline="check-circle-outline" size={18} color="#40C41A" />,
  'alpha-p-circle-outline': <Icon outline="alpha-p-circle-outline" size={18} color="PrimaryDarkColor" />,
};

/** Time, correct answers and points of one player. */
export function DuelFigures({ values }: { values: readonly ValueInfo[] }) {
  return (
    <ValueInfos
      valueInfos={values}
      showEarnedValue
      useSeparator
      showDecimal={false}
      renderIcon={(name) => icons[name]}
      itemStyle={{ gap: 2, alignItems: 'center' }}
    />
  );
}
