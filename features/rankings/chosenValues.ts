import type { ValueInfo } from '#/data/records';
import type { OutlineIconName } from '#/ui-kit/base';

const icons: Partial<Record<string, OutlineIconName>> = {
  Duration: 'clock-outline',
  Answer: 'check-circle-outline',
  Score: 'alpha-p-circle-outline',
};
const quizIcons = { ...icons, SCR: icons.Score, Instance: 'repeat' } satisfies typeof icons;

type Infos = readonly ValueInfo[] | null | undefined;

const hasScore = (infos: Infos) =>
  !!infos?.some(({ ValueInfoType, Value }) => ValueInfoType === 'Score' && Number(Value) > 0);

/** Returns the duration and the score, or the answers if there is no score, each with its icon. */
export function popupValues(infos: Infos): ValueInfo[] {
  const leftOut = hasScore(infos) ? 'Answer' : 'Score';
  return (infos ?? []).flatMap((info) => {
    const icon = icons[info.ValueInfoType ?? ''];
    return icon && info.ValueInfoType !== leftOut ? [{ ...info, Icon: icon }] : [];
  });
}

export interface QuizValues {
  /** Includes how often the user has taken part. */
  hasInstance?: boolean;
  /** Includes other values than those of quizzes, with the icons that the server names. */
  hasAllValues?: boolean;
}

/** Returns the values of a row in a quiz leaderboard. The answers are left out if there is a score. */
export function quizValues(infos: Infos, { hasInstance, hasAllValues }: QuizValues = {}): ValueInfo[] {
  const isScored = hasScore(infos);
  return (infos ?? []).flatMap((info) => {
    const type = info.ValueInfoType ?? '';
    if ((type === 'Answer' && isScored) || (type === 'Instance' && !hasInstance)) return [];
    const icon = (quizIcons as typeof icons)[type];
    if (icon) return [{ ...info, Icon: icon }];
    return hasAllValues ? [info] : [];
  });
}
