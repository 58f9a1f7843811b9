import type { ValueInfo } from '#/data/records';
import { ServerIcon } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';

/** Time, right answers and points of one side. */
export function DuelFigures({ values }: { values: readonly ValueInfo[] }) {
  const { Colors } = useTheme();
  const colorOf = (icon: string) => (icon === 'check-circle-outline' ? '#40C41A' : Colors.PrimaryDarkColor);
  return (
    <ValueInfos
      valueInfos={values}
      showEarnedValue
      useSeparator
      showDecimal={false}
      renderIcon={(name) => <ServerIcon name={name} size={18} color={colorOf(name)} />}
    />
  );
}
