import { byOrdinal, isSameId, isShortDecimal, numberSeparator, plainNumber } from '#/data/core';
import type { LeaderboardEntry, Mission, MissionNode } from '#/data/records';

export interface LevelCard {
  key: string;
  title?: string;
  mission: Mission;
  level: MissionNode;
}

interface Missions {
  /** Comes first. Its cards have the names of the levels as titles. */
  paramMission?: Mission | null;
  paramMissions?: readonly Mission[] | null;
}

/** Returns a card for every level. If `paramMission` is also in `paramMissions`, its cards come once, with its name. */
export function levelCards({ paramMission, paramMissions }: Missions, isLastFirst = false): LevelCard[] {
  const listed = paramMissions ?? [];
  const first = paramMission?.Nodes?.length ? paramMission : null;
  const sorted = first ? listed : [...listed].sort((a, b) => byOrdinal(a, b) * (isLastFirst ? -1 : 1));
  const own = first && (listed.find(({ MissionId }) => isSameId(MissionId, first.MissionId)) ?? first);
  const missions = own ? [own, ...sorted.filter((mission) => mission !== own)] : sorted;
  return missions.flatMap((mission) =>
    (mission.Nodes ?? []).map((level) => ({
      key: `nli_${level.MissionNodeId}`,
      title: mission === paramMission ? level.Name : mission.Name,
      mission,
      level,
    })),
  );
}

/** Returns the target of a level's first task and the value reached, formatted in the same way. */
export function levelFigures({ Tasks }: MissionNode, isEnglish: boolean): { target: string; reached: string } {
  const task = Tasks?.[0];
  if (!task) return { target: '-', reached: '0' };
  const { ThresholdValue: target = 0, CalcInfo, Stat } = task;
  const reached = Stat?.TotalValue ?? 0;
  if (CalcInfo?.CalcInfoType === 'CNT' && !isShortDecimal(target)) {
    return { target: plainNumber(target), reached: plainNumber(reached) };
  }
  const format = (value: number) => numberSeparator(value, '.', true, ',');
  return { target: isEnglish ? numberSeparator(target, ',', true, '.') : format(target), reached: format(reached) };
}

/** Shown if the leaderboard has no rank for the party. */
export const noRank = '-';

export function rankText(
  ranking: readonly LeaderboardEntry[] | null | undefined,
  partyUId: string | null | undefined,
): string {
  const rank = partyUId ? ranking?.find(({ Party }) => Party?.PartyUId === partyUId)?.Rank : undefined;
  return rank !== undefined && rank > -1 ? String(rank) : noRank;
}
