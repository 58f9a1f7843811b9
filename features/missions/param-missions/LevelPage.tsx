import type { LeaderboardEntry, Mission, MissionNode, ParamDefinition, Party } from '#/data/records';
import { neighboursOf } from '#/features/rankings/neighboursOf';
import type { GaugeColors } from './gauge';
import { GaugePage } from './GaugePage';
import { NeighbourStrip } from './NeighbourStrip';
import { PageCard } from './PageCard';
import { usePageSizes } from './pageSizes';
import { shownParty } from './shownParty';

export interface LevelPageOptions extends GaugeColors {
  /** Earned figures and ranks instead of all that was declared. */
  showEarned?: boolean;
  /** Lets the gauge's figure go beyond 100. */
  showRealProgress?: boolean;
  showRankTop?: boolean;
  hideNodeDetail?: boolean;
  /** A manager reads it: the ranks are told of somebody else. */
  isOthers?: boolean;
  /** For people without a picture. */
  defaultImageUri?: string;
}

export interface LevelPageProps extends LevelPageOptions {
  mission?: Mission | null;
  level?: MissionNode;
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** Whether the leaderboard is that of this level. */
  hasRanking: boolean;
  /** It could not be loaded. */
  isRankMissing?: boolean;
  referencePartyUId?: string;
  /** Whose page this is: a name for them until a ranking says it. */
  user?: Party | null;
  params?: readonly ParamDefinition[] | null;
  isLoading?: boolean;
  onPress: () => void;
}

/** A level of a mission: how far it is to its target, or who runs ahead and behind where it has none. */
export function LevelPage(props: LevelPageProps) {
  const { mission, level, leaderboard, referencePartyUId, user, params, hasRanking, isLoading, onPress, ...options } =
    props;
  const { hideNodeDetail, showEarned, defaultImageUri, isOthers } = options;
  const { content } = usePageSizes(!hideNodeDetail);
  const party = shownParty({ mission, referencePartyUId, user });
  const neighbours = neighboursOf(leaderboard, party, showEarned);
  const isRankPending = !hasRanking || (isLoading && !neighbours);

  const renderContent = () => {
    if (level?.NodeUType !== 'LTS') {
      const known = neighbours?.own.Party ?? (user?.PartyUId === party ? user : null);
      return (
        <GaugePage
          {...options}
          level={level}
          party={known}
          rank={neighbours?.own.Rank}
          isRankPending={isRankPending}
          height={content}
        />
      );
    }
    if (!mission || !(neighbours || isRankPending)) return null;
    return (
      <NeighbourStrip
        mission={mission}
        neighbours={hasRanking ? neighbours : null}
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
