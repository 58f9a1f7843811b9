import type { ValueInfo } from '#/data/records';
import type { OutlineIconName } from '#/ui-kit/base';

const icons: Partial<Record<string, OutlineIconName>> = {
  Duration: 'clock-outline',
  Answer: 'check-circle-outline',
  Score: 'alpha-p-circle-outline',
};

/** Time, and the score or, where nobody has one, the answers; each with the icon of its kind. */
export function popupValues(infos: readonly ValueInfo[] | null | undefined): ValueInfo[] {
  const hasScore = !!infos?.some(({ ValueInfoType, Value }) => ValueInfoType === 'Score' && Number(Value) > 0);
  const leftOut = hasScore ? 'Answer' : 'Score';
  return (infos ?? []).flatMap((info) => {
    const icon = icons[info.ValueInfoType ?? ''];
    return icon && info.ValueInfoType !== leftOut ? [{ ...info, Icon: icon }] : [];
  });
}
