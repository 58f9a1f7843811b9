import { useLayoutEffect, useState } from 'react';
import type { Id, LeaderboardEntry } from '#/data/records';
import type { ParamPage } from './paramPages';

type Ranking = readonly LeaderboardEntry[] | null | undefined;
type OnNodeChanged = (missionId: Id, nodeId: Id) => void;

/**
 * Calls `onChange` when a swipe or new pages show another level, but not for the level shown at the start. Returns the
 * previous level's leaderboard: `ranking` still holds it while the next one loads.
 */
export function useLevelInView(page: ParamPage | undefined, ranking: Ranking, onChange?: OnNodeChanged) {
  const [last, setLast] = useState<{ level: Id; missionId: Id; isFirst: boolean; previousLeaderboard?: Ranking }>();
  if (page?.kind === 'level' && page.level.MissionNodeId !== last?.level) {
    const { level, mission } = page;
    setLast({
      level: level.MissionNodeId,
      missionId: mission.MissionId,
      isFirst: !last,
      previousLeaderboard: last && ranking,
    });
  }
  useLayoutEffect(() => {
    if (last && !last.isFirst) onChange?.(last.missionId, last.level);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- runs when the level changes, not for a new `onChange`
  }, [last]);
  return last?.previousLeaderboard;
}
