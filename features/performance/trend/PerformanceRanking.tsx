import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { LeaderboardEntry } from '#/data/records';
import { MyMissionLeaderboard } from '#/features/missions/ranking/MyMissionLeaderboard';
import { RankingPodium } from '#/features/missions/ranking/RankingPodium';
import { lineColor, RankingRow } from '#/features/missions/ranking/RankingRow';
import { Leaderboard, type LeaderboardHandle, usePartyPopup } from '#/features/rankings';
import { describeRanked } from '#/features/rankings/describeParty';
import { TaskValues } from '#/features/rankings/TaskValues';
import { hasActionStatuses } from '#/data/core';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { shownRows } from './shownRows';
import { rankingTypes, type TrendState, viewedIn } from './trendStore';

const rowHeight = 63;
const podiumPlaces = 3;

/** Who has done best in the pinned period. */
export function PerformanceRanking({ isReversed }: { isReversed: boolean }) {
  const leaderboard = useSelector(({ currentInfo }: TrendState) => currentInfo.leaderboard);
  const includeDeclared = useSelector(({ currentInfo }: TrendState) => !!currentInfo.includeDeclared);
  const user = useSelector(({ currentInfo }: TrendState) => currentInfo.user);
  const viewedUId = useSelector(({ currentInfo }: TrendState) => viewedIn(currentInfo).userUId) ?? user?.PartyUId;
  const isLoading = useSelector(({ currentInfo }: TrendState) => hasActionStatuses(currentInfo.actionStatuses, rankingTypes));
  const rows = useMemo(() => shownRows(leaderboard, includeDeclared), [leaderboard, includeDeclared]);
  const list = useRef<LeaderboardHandle>(null);
  const popup = usePartyPopup({
    describe: (party) => describeRanked(party, user),
    drawValues: (row) => (row.ValueInfos?.length ? <TaskValues row={row} showEarnedValue={false} /> : null),
  });
  const drawRow = useCallback(
    (row: LeaderboardEntry, index: number) => (
      <RankingRow row={row} isFirst={index === 0} height={rowHeight} showEarnedValue={false} onPress={popup.open} />
    ),
    [popup.open],
  );
  const own = rows.findLast(({ Party }) => !!Party && Party.PartyUId === viewedUId);
  const isOnPodium = (own?.Rank ?? -1) > 0 && (own?.Rank ?? -1) <= podiumPlaces;
  const hasBar = !!own && !isOnPodium;
  return (
    <View style={styles.area}>
      <View style={[styles.frame, hasBar && styles.openFrame]}>
        <Leaderboard
          ref={list}
          leaderboard={rows}
          isLoading={isLoading}
          listStyle={styles.list}
          renderLeaderboardItem={drawRow}
          renderTopLeaderboard={(podium) => (
            <RankingPodium
              rows={podium}
              ownPartyUId={user?.PartyUId}
              isReversed={isReversed}
              showEarnedValue={false}
              onPress={popup.open}
            />
          )}
          listProps={{
            empty: <EmptyState svg={<EmptyPicture name="achievements" />} title={null} description={t('performance_empty')} />,
          }}
        />
      </View>
      {hasBar && (
        <MyMissionLeaderboard
          leaderboard={rows}
          referencePartyUId={viewedUId}
          user={user}
          showEarnedValue={false}
          onPress={() => list.current?.scrollToParty(viewedUId)}
        />
      )}
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 0, paddingBottom: 16 },
  frame: {
    flex: 1,
    minHeight: 0,
    marginHorizontal: 12,
    borderWidth: 1,
    borderColor: lineColor,
    borderRadius: 12,
    overflow: 'hidden',
  },
  openFrame: { borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  list: { padding: 0 },
});
