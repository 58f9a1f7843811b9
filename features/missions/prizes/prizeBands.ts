import { MissionMechanism } from '#/data/mechanic';
import type { Mission, MissionPrize } from '#/data/records';
import { t } from '#/ui-kit/texts';
import { ranksPersons } from '../missionRules';

/** Ranks that win the same prizes. */
export interface PrizeBand {
  /** The first prize. Its ranks name the band, and its id identifies it. */
  head: MissionPrize;
  prizes: MissionPrize[];
}

/** A missing rank, or 0, leaves that end open. */
type Ranks = [first: number | null | undefined, last: number | null | undefined];

const bandKey = ({ MinLevel, MaxLevel }: MissionPrize) => `${MinLevel || ''}-${MaxLevel || ''}`;

/** Groups prizes for the same ranks, in the order of their first prizes. */
export function prizeBands(prizes: readonly MissionPrize[] | null | undefined): PrizeBand[] {
  const bands = new Map<string, PrizeBand>();
  for (const prize of prizes ?? []) {
    const band = bands.get(bandKey(prize));
    if (band) band.prizes.push(prize);
    else bands.set(bandKey(prize), { head: prize, prizes: [prize] });
  }
  return [...bands.values()];
}

/** "İlk 3 Kişi", "4. - 10. Takımlar" */
function ranksText([from, last]: Ranks, ofPersons: boolean): string {
  const first = from || 1;
  const start = first === 1 ? `${t('prize_text_first')} ` : `${first}.`;
  const isOne = first === last;
  const isPlural = !isOne && !(first === 1 && last);
  const ranks = isOne
    ? `${last}.`
    : !last
      ? `${start.trim()} ${t('prize_text_next_persons')}`
      : first === 1
        ? start + last
        : `${start} - ${last}.`;
  const [one, many] = ofPersons
    ? ([t('prize_text_person'), t('prize_text_person_multiple')] as const)
    : ([t('prize_text_team'), t('prize_text_team_multiple')] as const);
  return `${ranks} ${one}${isPlural ? many : ''}`;
}

export type Winners = Omit<MissionPrize, 'MissionPrizeId'>;
type Context = Pick<Mission, 'MissionMechanism' | 'SourceUType' | 'StatisticPartyUType'>;

/** Returns which members of a winning team get the prize, or an empty text if it isn't limited. */
export function subRanksText({ MinSubLevel, MaxSubLevel }: Winners, mission: Context | null | undefined): string {
  const hasRanks = mission?.StatisticPartyUType === 'GRT' && (!!MinSubLevel || !!MaxSubLevel);
  return hasRanks ? ranksText([MinSubLevel, MaxSubLevel], true) : '';
}

/** Returns who wins the prizes of a band, such as "İlk 3 Kişi". Without a mission, users win, not teams. */
export function bandText(head: Winners, mission?: Context | null): string {
  const { MinLevel, MaxLevel, PrizeMechanism } = head;
  if (MinLevel || MaxLevel) return ranksText([MinLevel, MaxLevel], !mission || ranksPersons(mission));
  const isForTeams = !!subRanksText(head, mission);
  const isForEachTime = PrizeMechanism === 'BAS' || PrizeMechanism === 'INS';
  if (mission?.MissionMechanism === MissionMechanism.Recursive && isForEachTime) return t('recursive_mission_prize');
  if (mission?.MissionMechanism === MissionMechanism.Limitless) {
    return t(isForTeams ? 'everyone_mission_prize_grt' : 'everyone_mission_prize');
  }
  return t(isForTeams ? 'everyone_who_complete_mission_prize_grt' : 'everyone_who_complete_mission_prize');
}
