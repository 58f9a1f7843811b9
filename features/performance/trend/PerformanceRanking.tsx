/*
 * Lists the ranked rows of the pinned period below a podium and opens a popup for a pressed party.
 * The highlighted party also gets a bar under the list, unless the podium already shows it. The
 * store slice supplies the entries and the party, `rankedRows` arranges them, and the same rows
 * then feed the list, the bar and the search for the own row. Pressing the bar scrolls the list
 * through its ref.
 */
import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, User } from '#/data/records';
import { MyMissionLeaderboard } from '#/features/missions/ranking/MyMissionLeaderboard';
import { RankingPodium } from '#/features/missions/ranking/RankingPodium';
import { lineColor, RankingRow } from '#/features/missions/ranking/RankingRow';
import { Leaderboard, type LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { usePartyPopup } from '#/features/rankings/usePartyPopup';
import { describeMissionParty } from '#/features/rankings/describeParty';
import { TaskValues } from '#/features/rankings/TaskValues';
import { roomForRaisedManagerButton } from '#/shell/manager/ManagerButton';
import { useViewedParty } from '#/shell/manager/viewedPartyFilters';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { rankedRows } from './rankedRows';
import { rankedPartyOf, leaderboardOf, type TrendState, trendRequests } from './trendStore';

const rowHeight = 63;
/**
 * The last rank that counts as being on the podium.
 */
const podiumPlaces = 3;

interface Props {
  leaderboard: LeaderboardEntry[] | null;
  includeDeclared: boolean;
  /** The signed-in user. */
  user: User | null;
  /** The party whose row is highlighted. */
  rankedUId: string | null;
  isLoading?: boolean;
  /** True if lower values are better. */
  isReversed: boolean;
}

/** The leaderboard of the pinned period. */
function Ranking({ leaderboard, includeDeclared, user, rankedUId, isLoading, isReversed }: Props) {
  // `SearchInHeader` calls `rankedRows` with the same two inputs, so the search covers the rows
  // that are listed here.
  const rows = useMemo(() => rankedRows(leaderboard, includeDeclared), [leaderboard, includeDeclared]);
  const { Colors } = useTheme();
  const { isManagerMode } = useViewedParty();
  // Earned values and declared values exclude each other: including the declared ones turns the
  // earned ones off in the list, on the podium and in the bar.
  const showEarnedValue = !includeDeclared;
  const list = useRef<LeaderboardHandle>(null);
  // The popup passes false for `showEarnedValue` whatever the list shows, and it has no values
  // part for a row without `ValueInfos`.
  const popup = usePartyPopup({
    describe: (party) => describeMissionParty(party, user),
    renderValues: (row) => (row.ValueInfos?.length ? <TaskValues row={row} showEarnedValue={false} /> : null),
  });
  // Keeps its identity until the popup's opener or the shown value changes, so other renders do
  // not hand the list a new renderer.
  const renderRow = useCallback(
    (row: LeaderboardEntry, index: number) => (
      <RankingRow
        row={row}
        isFirst={index === 0}
        height={rowHeight}
        showEarnedValue={showEarnedValue}
        isWhole
        onPress={popup.open}
      />
    ),
    [popup.open, showEarnedValue],
  );
  // If the party has several rows, the last one counts. Rows without a `Party` are passed over,
  // since reading their id would throw.
  const own = rows.findLast(({ Party }) => !!Party && Party.PartyUId === rankedUId);
  // A missing row or rank becomes -1, which is not on the podium. Rank 3 is still on it, while
  // rank 4 is not, and neither is 0.
  const isOnPodium = (own?.Rank ?? -1) > 0 && (own?.Rank ?? -1) <= podiumPlaces;
  // Needs a row of the party, because without one `isOnPodium` is false too. The flag also opens
  // the bottom edge of the frame, so that the bar joins it.
  const hasBar = !!own && !isOnPodium;
  return (
    <View style={styles.area}>
      <View style={[styles.frame, hasBar && styles.openFrame]}>
        <Leaderboard
          ref={list}
          leaderboard={rows}
          isLoading={isLoading}
          listStyle={[styles.list, isManagerMode && roomForRaisedManagerButton]}
          renderLeaderboardItem={renderRow}
          renderTopLeaderboard={(podium) => (
            <RankingPodium
              rows={podium}
              ownPartyUId={rankedUId}
              isReversed={isReversed}
              showEarnedValue={showEarnedValue}
              isWhole
              onPress={popup.open}
            />
          )}
          listProps={{
            empty: (
              <EmptyState svg={<EmptyPicture name="ranking" />} title={null} description={t('performance_empty')} />
            ),
          }}
        />
      </View>
      {hasBar && (
        <MyMissionLeaderboard
          leaderboard={rows}
          referencePartyUId={rankedUId}
          user={user}
          showEarnedValue={showEarnedValue}
          background={Colors.AccentColor}
          onPress={() => list.current?.scrollToParty(rankedUId)}
          style={styles.own}
        />
      )}
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

/**
 * `PerformanceTab` takes its party from `rankedPartyOf` as well, so the rank shown there and the
 * row highlighted here belong to the same party.
 */
export const PerformanceRanking = connectSlice(Ranking, (info: TrendState['currentInfo']) => ({
  leaderboard: leaderboardOf(info),
  includeDeclared: !!info.includeDeclared,
  user: info.user,
  rankedUId: rankedPartyOf(info),
}))<TrendState>('currentInfo', trendRequests);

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
  own: { marginHorizontal: 12 },
  list: { padding: 0 },
});
