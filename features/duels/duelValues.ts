import type { ValueInfo } from '#/data/records';

const icons: Partial<Record<string, string>> = {
  Duration: 'clock-outline',
  Answer: 'check-circle-outline',
  SCR: 'alpha-p-circle-outline',
};

/** Returns time, number of answers, and points. The number is left out once answers have earned a score. */
export function duelValues(infos: readonly ValueInfo[] | null | undefined, hasPoints = true): ValueInfo[] {
  const all = infos ?? [];
  const isScored = all.some(({ ValueInfoType, Value }) => ValueInfoType === 'Score' && Number(Value) > 0);
  return all.flatMap((info) => {
    const Icon = icons[info.ValueInfoType ?? ''];
    const isLeftOut = info.ValueInfoType === 'Answer' ? isScored : info.ValueInfoType === 'SCR' && !hasPoints;
    return Icon && !isLeftOut ? [{ ...info, Icon }] : [];
  });
}
