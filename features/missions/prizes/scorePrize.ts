/*
 * Words a prize in points, as a short label for a tile and as a sentence for a dialog, with the
 * amount written the same way in both.
 */
import type { MissionPrize } from '#/data/records';
import { decimalText, t } from '#/ui-kit/texts';

/**
 * The name is data of the score type, so it isn't translated here.
 */
const scoreName = ({ ScoreType }: MissionPrize): string => ScoreType?.Name ?? 'Puan';

/** Returns "x2", "%50" or "100". */
function worthOf(mechanism: string | undefined, value: number): string {
  const written = decimalText(value);
  if (mechanism === 'PCT') return `%${written}`;
  if (mechanism === 'RAT') return `x${written}`;
  if (mechanism !== 'MLT') return written;
  // Up to 1 the value is a share: 0.15 becomes %15 and exactly 1 becomes %100, while 2 stays x2.
  return value > 1 ? `x${written}` : `%${decimalText(value * 100)}`;
}

/** "x2 Puan", "%50 Puan", "100 Puan" */
export function scoreLabel(prize: MissionPrize): string {
  const { PrizeMechanism, PrizeValue: value } = prize;
  const name = scoreName(prize);
  // `== null` matches null and undefined but not 0, which is still written.
  return PrizeMechanism === 'INS' || value == null ? name : `${worthOf(PrizeMechanism, value)} ${name}`;
}

/** Explains how the score is earned. Most of these sentences are Turkish in both languages. */
export function scoreSentence(prize: MissionPrize): string {
  const { PrizeMechanism, PrizeValue: value = 0, Interval } = prize;
  const name = scoreName(prize);
  const worth = worthOf(PrizeMechanism, value);
  switch (PrizeMechanism) {
    case 'BAS':
      return `${worth} ${name} ${t('mission_prize_basis_title_win')}`;
    case 'INS':
      return t('mission_prize_basis');
    case 'MLT':
      // The limit must match the one in `worthOf`, or "kat" would follow a percentage.
      return value > 1 ? `${worth} kat ${name} kazanacaksın.` : `${worth} kazanacaksın`;
    case 'PCT':
      return `${worth} ${name} kazanacaksın.`;
    case 'RAT':
      return `${worth} oranında ${name} kazanacaksın.`;
    case 'VAR': {
      // The leading space belongs to the step, so leaving it out doesn't leave two spaces.
      const step = Interval ? ` ${decimalText(Interval)} puan` : '';
      return `${worth} \nİlk sıralamadaki tam puan alarak puan kazanımı sıralama üzerinden${step} azalarak devam edecektir.`;
    }
    // Also covers prizes without a mechanism.
    default:
      return `${worth} ${name} ${t('prize_score_add_info')}`;
  }
}
