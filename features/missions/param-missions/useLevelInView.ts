import { useLayoutEffect, useState } from 'react';
import type { Id, LeaderboardEntry } from '#/data/records';
import type { ParamPage } from './paramPages';

type Ranking = readonly LeaderboardEntry[] | null | undefined;
type OnNodeChanged = (missionId: Id, nodeId: Id) => void;

/**
 * Tells the host when another level has come into view, by turning to it or because the pages have changed. The first
 * one is the host's own choice. Returns the ranking of the level before, which is still there while the next one loads.
 */
export function useLevelInView(page: ParamPage | undefined, ranking: Ranking, onChange?: OnNodeChanged) {
  const [last, setLast] = useState<{ level: Id; missionId: Id; isFirst: boolean; formerRanking?: Ranking }>();
  if (page?.kind === 'level' && page.level.MissionNodeId !== last?.level) {
    const { level, mission } = page;
    setLast({
      level: level.MissionNodeId,
      missionId: mission.MissionId,
      isFirst: !last,
      formerRanking: last && ranking,
    });
  }
  useLayoutEffect(() => {
    if (last && !last.isFirst) onChange?.(last.missionId, last.level);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only another level is news
  }, [last]);
  return last?.formerRanking;
}
