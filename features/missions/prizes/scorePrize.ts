import type { MissionPrize } from '#/data/records';
import { t } from '#/ui-kit/texts';

/** A share as people write it: 0.15 is 15, without the tail that binary fractions leave. */
export const inPercent = (share: number) => Number((share * 100).toFixed(4));

const scoreName = ({ ScoreType }: MissionPrize): string => ScoreType?.Name ?? 'Puan';

/** "x2 Puan", "%50 Puan", "100 Puan" */
export function scoreLabel(prize: MissionPrize): string {
  const { PrizeMechanism, PrizeValue: value = 0 } = prize;
  const name = scoreName(prize);
  if (PrizeMechanism === 'INS') return name;
  if (PrizeMechanism !== 'MLT') return `${value} ${name}`;
  return value > 1 ? `x${value} ${name}` : `%${inPercent(value)} ${name}`;
}

/** How the score is earned. Most of these sentences speak Turkish in every language. */
export function scoreSentence(prize: MissionPrize): string {
  const { PrizeMechanism, PrizeValue: value = 0, Interval } = prize;
  const name = scoreName(prize);
  switch (PrizeMechanism) {
    case 'BAS':
      return `${value} ${name} ${t('mission_prize_basis_title_win')}`;
    case 'INS':
      return t('mission_prize_basis');
    case 'MLT':
      return value > 1 ? `x${value} kat ${name} kazanacaksın.` : `%${inPercent(value)} kazanacaksın`;
    case 'PCT':
      return `%${value} ${name} kazanacaksın.`;
    case 'RAT':
      return `x${value} oranında ${name} kazanacaksın.`;
    case 'VAR': {
      const step = Interval ? ` ${Interval} puan` : '';
      return `${value} \nİlk sıralamadaki tam puan alarak puan kazanımı sıralama üzerinden${step} azalarak devam edecektir.`;
    }
    default:
      return `${value} ${name} ${t('prize_score_add_info')}`;
  }
}
