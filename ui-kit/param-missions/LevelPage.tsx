import type { LeaderboardEntry, Mission, MissionNode, ParamDefinition } from '../../data/records';
import { neighboursOf } from '../leaderboard/neighboursOf';
import { useScreenSize } from '../widgets/useScreenSize';
import type { GaugeColors } from './gauge';
import { GaugePage } from './GaugePage';
import { NeighbourStrip } from './NeighbourStrip';
import { PageCard } from './PageCard';
import { pageSizes } from './pageSizes';

export interface LevelPageOptions extends GaugeColors {
  /** Earned figures and ranks instead of all that was declared. */
  showEarned?: boolean;
  /** Lets the gauge's figure go beyond 100. */
  showRealProgress?: boolean;
  showRankTop?: boolean;
  hideNodeDetail?: boolean;
  /** For people without a picture. */
  defaultImageUri?: string;
}

interface LevelPageProps extends LevelPageOptions {
  mission?: Mission | null;
  level?: MissionNode;
  /** The ranking of the level in view. */
  leaderboard?: readonly LeaderboardEntry[] | null;
  referencePartyUId?: string;
  params?: readonly ParamDefinition[] | null;
  isActive: boolean;
  isLoading?: boolean;
  onPress: () => void;
}

/** A level of a mission: how far it is to its target, or who runs ahead and behind where it has none. */
export function LevelPage(props: LevelPageProps) {
  const { mission, level, leaderboard, referencePartyUId, params, isActive, isLoading, onPress, ...options } = props;
  const { hideNodeDetail, showEarned, defaultImageUri } = options;
  const { content } = pageSizes(useScreenSize().height, !hideNodeDetail);
  const party = mission?.Stat ? mission.Stat.PartyUId : referencePartyUId;
  const neighbours = neighboursOf(leaderboard, party, showEarned);

  const drawContent = () => {
    if (level?.NodeUType !== 'LTS') {
      const isRankPending = isLoading || !isActive;
      return <GaugePage {...options} level={level} entry={neighbours?.own} isRankPending={isRankPending} height={content} />;
    }
    // Only the level in view has its ranking at hand.
    if (!mission || !neighbours || !isActive) return null;
    return <NeighbourStrip mission={mission} neighbours={neighbours} showEarned={showEarned} defaultImageUri={defaultImageUri} />;
  };

  return (
    <PageCard
      label="showMission"
      pressValue={JSON.stringify({ missionId: mission?.MissionId })}
      onPress={onPress}
      description={hideNodeDetail ? null : level ? (level.Description ?? '') : '-'}
      params={params}
    >
      {drawContent()}
    </PageCard>
  );
}
