import type { ValueInfo } from '#/data/records';

export type PodiumKind = 'Quiz' | 'Journey';

interface Options {
  kind?: PodiumKind;
  /** True if there is room for certificates. */
  showsCertificates?: boolean;
}

const icons: Partial<Record<string, string>> = { Answer: 'check-circle', Duration: 'clock' };

/** Returns answers, duration and gems. Other values are only included if there is no score and no `kind`. */
export function podiumValues(
  infos: readonly ValueInfo[] | null | undefined,
  { kind, showsCertificates }: Options = {},
): ValueInfo[] {
  const isScored = infos?.some(({ ValueInfoType }) => ValueInfoType === 'Score');
  return (infos ?? []).flatMap((info) => {
    const { ValueInfoType: type = '', Icon } = info;
    const icon = icons[type ?? ''];
    if (icon) return [{ ...info, Icon: icon }];
    if (type === 'Score' || Icon === 'coins') return [];
    if (Icon === 'gem') return [info];
    if ((type === 'IsFinished' || Icon === 'certificate') && !showsCertificates) return [];
    return isScored || kind ? [] : [info];
  });
}

/** Shortens "Ali Veli Can" to "Ali C.", to fit a narrow pedestal. Single words and longer names stay whole. */
export function shortName(name: string): string {
  const words = name.split(' ');
  const last = words[words.length - 1];
  return last && (words.length === 2 || words.length === 3) ? `${words[0]} ${last[0]}.` : name;
}
