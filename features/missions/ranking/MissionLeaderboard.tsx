/*
 * Shows two rankings of a mission, one for a level and one for teams, each as a podium above a
 * list of rows. Both hand their rows to the shared `Leaderboard` and supply the row and podium
 * renderers, and a press on either opens a party popup that shows the party's task values. The
 * level's ranking adds a search field and adapts its frame to the screen and to the user's own
 * row. The connected variants read the two rankings from different fields of the slice.
 */
import { type ReactNode, type Ref, useCallback } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LeaderboardEntry, Party } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Leaderboard, type LeaderboardHandle } from '#/features/rankings/Leaderboard';
import type { PartyPictures } from '#/features/rankings/PartyCard';
import { usePartyPopup } from '#/features/rankings/usePartyPopup';
import { isRowOf } from '#/features/rankings/arrangeRows';
import { describeMissionParty, describeParty } from '#/features/rankings/describeParty';
import { type RankingSlice, referencePartyOf } from '#/features/rankings/referenceParty';
import { useRankingSearch } from '#/features/rankings/search/useRankingSearch';
import { TaskValues } from '#/features/rankings/TaskValues';
import { useTheme } from '#/ui-kit/theme';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { RankingPodium } from './RankingPodium';
import { lineColor, RankingRow } from './RankingRow';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';

/**
 * The pictures inherited from `PartyPictures` reach the popup because both components spread all
 * their props into `usePartyPopup`.
 */
interface RankingProps extends PartyPictures {
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** The user or team whose row counts as the user's own. */
  referencePartyUId?: string | null;
  /**
   * The signed-in side of the popup's description; the own row is found through
   * `referencePartyUId` instead.
   */
  user?: Party | null;
  isLoading?: boolean;
  listStyle?: StyleProp<ViewStyle>;
  /** Scrolls with the rows. */
  header?: ReactNode;
}

export interface MissionLeaderboardProps extends RankingProps {
  /** Shows percentages instead of values. */
  showPercentage?: boolean;
  /**
   * Handed on to the inner `Leaderboard`, so the parent can control the list itself.
   */
  ref?: Ref<LeaderboardHandle>;
}

/**
 * Defined outside the components because it needs none of their props, so it stays the same
 * function on each render. Rows without values return null and add nothing to the popup.
 */
const renderTaskValues = (row: LeaderboardEntry) => (row.ValueInfos?.length ? <TaskValues row={row} /> : null);

/**
 * Can't be pressed while there are no rows, since the search works on the loaded ranking. It is a
 * button that looks like an input, and typing happens in the search it opens.
 */
function SearchField({ rows, onPress }: { rows?: readonly LeaderboardEntry[] | null; onPress: () => void }) {
  const { Colors } = useTheme();
  return (
    <Touchable disabled={!rows?.length} onPress={onPress} style={[styles.search, { borderColor: lineColor }]}>
      <Icon outline="magnify" size={20} color="SoftGray" />
      <Text text="search" color={Colors.SoftGray} />
    </Touchable>
  );
}

/**
 * The leaderboard of a level. Its frame is open at the bottom if `MyMissionLeaderboard` follows with the user's row.
 */
export function MissionLeaderboard(props: MissionLeaderboardProps) {
  const { leaderboard, referencePartyUId, user, showPercentage = false, listStyle, ref } = props;
  const popup = usePartyPopup({
    ...props,
    // Must come after the spread, so that no prop of the same name can replace it.
    describe: (party) => describeMissionParty(party, user),
    renderValues: renderTaskValues,
  });
  // Stays the same function until `showPercentage` or `popup.open` changes, so a render for
  // another reason doesn't hand the list a new renderer.
  const renderRow = useCallback(
    (row: LeaderboardEntry, index: number) => (
      <RankingRow row={row} isFirst={index === 0} showPercentage={showPercentage} onPress={popup.open} />
    ),
    [showPercentage, popup.open],
  );
  // On a short screen the search field moves from its fixed place above the list into the list's
  // header, where it scrolls away and leaves more room for rows. The frame around the list goes
  // too.
  const isShortScreen = useIsShortScreen();
  // Opens the frame at the bottom only if the own party is in this ranking. Without a user, while
  // the ranking loads or on a short screen the result is false, and the frame keeps its closed
  // bottom or isn't drawn.
  const hasOwnRow = !isShortScreen && !!user && !!leaderboard?.some((row) => isRowOf(row, referencePartyUId));
  const openSearch = useRankingSearch(leaderboard);
  // Built once and placed in one of two spots below, so both screen layouts have the same field
  // and search options.
  const search = (
    <SearchField
      rows={leaderboard}
      onPress={() => openSearch({ includeDeclared: true, showPercentage, type: 'mission' })}
    />
  );
  return (
    <View style={styles.container}>
      {!isShortScreen && <View style={styles.above}>{search}</View>}
      <View style={[styles.frame, hasOwnRow && styles.openFrame, isShortScreen && styles.noFrame]}>
        <Leaderboard
          ref={ref}
          leaderboard={leaderboard}
          isLoading={props.isLoading}
          header={
            isShortScreen ? (
              <>
                {props.header}
                {search}
              </>
            ) : (
              props.header
            )
          }
          listStyle={[styles.list, listStyle]}
          renderLeaderboardItem={renderRow}
          renderTopLeaderboard={(rows) => (
            <RankingPodium
              rows={rows}
              ownPartyUId={referencePartyUId ?? user?.PartyUId}
              showPercentage={showPercentage}
              onPress={popup.open}
            />
          )}
        />
      </View>
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

export interface OrganizationLeaderboardProps extends RankingProps {
  /**
   * Passed on to `Leaderboard` unchanged, together with the reference party whose position its
   * button looks for.
   */
  onScrollPosition?: (index: number) => void;
}

/** The leaderboard of teams, with a button that scrolls to the user's own. */
export function MissionOrganizationLeaderboard(props: OrganizationLeaderboardProps) {
  const { leaderboard, referencePartyUId, user, listStyle } = props;
  const popup = usePartyPopup({
    ...props,
    // Teams are described by `describeParty`, whereas the level's ranking uses
    // `describeMissionParty`.
    describe: (party) => describeParty(party, user),
    renderValues: renderTaskValues,
  });
  // Rows have a set height of 55 and no percentage option, so `popup.open` is the only dependency.
  const renderRow = useCallback(
    (row: LeaderboardEntry, index: number) => (
      <RankingRow row={row} isFirst={index === 0} height={55} onPress={popup.open} />
    ),
    [popup.open],
  );
  return (
    <View style={styles.container}>
      <View style={styles.frame}>
        <Leaderboard
          leaderboard={leaderboard}
          isLoading={props.isLoading}
          header={props.header}
          referencePartyUId={referencePartyUId}
          showMyPosition
          onScrollPosition={props.onScrollPosition}
          listStyle={[styles.list, listStyle]}
          renderLeaderboardItem={renderRow}
          renderTopLeaderboard={(rows) => (
            <RankingPodium rows={rows} ownPartyUId={user?.PartyUId} onPress={popup.open} />
          )}
        />
      </View>
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

/**
 * `referencePartyOf` decides which party counts as the user's own, so the highlighted row follows
 * the slice and not simply the signed-in user.
 */
export const createMissionLeaderboard = connectSlice(MissionLeaderboard, (slice: RankingSlice) => ({
  leaderboard: slice.leaderboard,
  referencePartyUId: referencePartyOf(slice),
  user: slice.user,
}));

/**
 * The teams' ranking has its own field, so it can be held next to the level's `leaderboard`
 * without replacing it.
 */
interface OrganizationSlice extends RankingSlice {
  organizationLeaderboard?: LeaderboardEntry[] | null;
}

export const createOrganizationLeaderboard = connectSlice(
  MissionOrganizationLeaderboard,
  (slice: OrganizationSlice) => ({
    leaderboard: slice.organizationLeaderboard,
    referencePartyUId: referencePartyOf(slice),
  }),
);

/**
 * In the style array of the frame later entries win, so `openFrame` and `noFrame` need to state
 * only what they change. `openFrame` drops the bottom margin, border and corners so that a row
 * below can join on. `noFrame` removes the border but keeps the side margins of `frame`.
 * `overflow: 'hidden'` clips the rows to the rounded corners.
 */
const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  above: { marginHorizontal: 16 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 44,
    marginBottom: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
  },
  frame: {
    flex: 1,
    minHeight: 0,
    marginHorizontal: 16,
    marginBottom: 12,
    borderWidth: 1,
    borderColor: lineColor,
    borderRadius: 12,
    overflow: 'hidden',
  },
  openFrame: { marginBottom: 0, borderBottomWidth: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  noFrame: { marginBottom: 0, borderWidth: 0, borderRadius: 0 },
  list: { padding: 0 },
});
