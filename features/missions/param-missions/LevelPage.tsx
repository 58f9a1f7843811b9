import { MissionNodeUType } from '#/data/mechanic';
import type { LeaderboardEntry, Mission, MissionNode, ParamDefinition, Party } from '#/data/records';
import { neighborsOf } from '#/features/rankings/neighborsOf';
import type { GaugeColors } from './gauge';
import { GaugePage } from './GaugePage';
import { NeighborStrip } from './NeighborStrip';
import { PageCard } from './PageCard';
import { usePageSizes } from './pageSizes';
import { shownParty } from './shownParty';

export interface LevelPageOptions extends GaugeColors {
  /** Shows earned values and ranks instead of declared ones. */
  showEarned?: boolean;
  /** Doesn't cap the percentage at 100. */
  showRealProgress?: boolean;
  showRankTop?: boolean;
  hideNodeDetail?: boolean;
  /** Words the rank for a manager who views somebody else. */
  isOthers?: boolean;
  /** Replaces missing pictures. */
  defaultImageUri?: string;
}

export interface LevelPageProps extends LevelPageOptions {
  mission?: Mission | null;
  level?: MissionNode;
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** False while another page is shown. No spinner should turn there unseen for as long as the screen is open. */
  isInView: boolean;
  /** True if `leaderboard` belongs to this level. */
  hasRanking: boolean;
  /** The leaderboard has failed to load. */
  isRankMissing?: boolean;
  referencePartyUId?: string;
  /** Provides the name until the leaderboard has loaded. */
  user?: Party | null;
  params?: readonly ParamDefinition[] | null;
  isLoading?: boolean;
  onPress: () => void;
}

/** A level of a mission: the progress toward its target or, if it has none, the neighbors in the leaderboard. */
export function LevelPage(props: LevelPageProps) {
  const { mission, level, leaderboard, referencePartyUId, user, params, hasRanking, isLoading, onPress, ...options } =
    props;
  const { hideNodeDetail, showEarned, defaultImageUri, isOthers } = options;
  const { content } = usePageSizes(!hideNodeDetail);
  const party = shownParty({ mission, referencePartyUId, user });
  const neighbors = neighborsOf(leaderboard, party, showEarned);
  const isRankPending = !hasRanking || (isLoading && !neighbors);

  const renderContent = () => {
    if (level?.NodeUType !== MissionNodeUType.Limitless) {
      const known = neighbors?.own.Party ?? (user?.PartyUId === party ? user : null);
      return (
        <GaugePage
          {...options}
          level={level}
          party={known}
          rank={neighbors?.own.Rank}
          isRankPending={isRankPending}
          height={content}
        />
      );
    }
    if (!mission || !(neighbors || isRankPending)) return null;
    return (
      <NeighborStrip
        mission={mission}
        neighbors={hasRanking ? neighbors : null}
        showEarned={showEarned}
        defaultImageUri={defaultImageUri}
        isOthers={isOthers}
      />
    );
  };

  return (
    <PageCard
      eventName="showMission"
      eventParams={{ missionId: mission?.MissionId }}
      onPress={onPress}
      description={hideNodeDetail ? null : level ? (level.Description ?? '') : '-'}
      params={params}
    >
      {renderContent()}
    </PageCard>
  );
}
