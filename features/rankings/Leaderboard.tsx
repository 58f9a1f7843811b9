import { type ReactElement, type ReactNode, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LeaderboardEntry, Party } from '#/data/records';
import { useManagerChoice } from '#/shell/manager/managerChoice';
import { List, type ListProps, Text, Touchable } from '#/ui-kit/base';
import type { ListRef } from '#/ui-kit/base/List';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, wordsFor } from '#/ui-kit/texts';
import { readableOn, tenant, useTheme } from '#/ui-kit/theme';
import { useTimer } from '#/ui-kit/useTimer';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { type Arrangement, arrangeRows, isRowOf, rankOf } from './arrangeRows';
import { LeaderboardPlaceholder } from './LeaderboardPlaceholder';
import { LeaderboardItem } from './LeaderboardItem';
import { loadLevelOf, loadParty } from './loadParty';
import type { PartyPictures } from './PartyCard';
import { Podium } from './Podium';
import { PopupValues } from './PopupValues';
import { popupValues } from './chosenValues';
import { usePartyPopup } from './usePartyPopup';

export interface LeaderboardHandle {
  /** Scrolls to a row by its index in the list, which leaves out the podium unless `includeTopRanking` is set. */
  scrollToIndex(index: number): void;
  /** Scrolls to a party's row. Returns false if the list has none, for example because the party is on the podium. */
  scrollToParty(partyUId: string | null | undefined): boolean;
}

export interface ILeaderboardProps extends Arrangement, PartyPictures {
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** The party whose row is marked: the signed-in user, or the one whose mission is shown. */
  referencePartyUId?: string | null;
  isLoading?: boolean;
  /** A press on a row opens the party's card. */
  showProfile?: boolean;
  /** Shows a button with the user's rank over a long list, unless they are among the first. It scrolls to their row. */
  showMyPosition?: boolean;
  /** Scrolls with the list, above the podium. */
  header?: ReactNode;
  listProps?: Partial<
    Pick<ListProps<LeaderboardEntry>, 'onRefresh' | 'onScroll' | 'footer' | 'empty' | 'scrollEnabled'>
  >;
  containerStyle?: StyleProp<ViewStyle>;
  /** The style of the list itself. */
  contentStyle?: StyleProp<ViewStyle>;
  /** Despite its name, the style of the list's content. */
  listStyle?: StyleProp<ViewStyle>;
  renderLeaderboardItem?: (row: LeaderboardEntry, index: number) => ReactElement | null;
  renderTopLeaderboard?: (rows: LeaderboardEntry[]) => ReactElement | null;
  renderMyRank?: (row: LeaderboardEntry) => ReactNode;
  renderValues?: (row: LeaderboardEntry, isOnPodium?: boolean) => ReactNode;
  /** Called before the list scrolls to the user's row. */
  onScrollPosition?: (index: number) => void;
  ref?: Ref<LeaderboardHandle>;
}

const minRankedForButton = 10;
const lastRankWithoutButton = 5;
// Lets a surrounding sheet expand before the list scrolls.
const sheetMs = 300;

const keyOf = (row: LeaderboardEntry, index: number) => row.Party?.PartyUId ?? `row_${index}`;

/** Users or teams by rank, the first three on a podium. */
export function Leaderboard(props: ILeaderboardProps) {
  const { leaderboard, referencePartyUId, showEarned = false, includeTopRanking, showTopAboveList } = props;
  const { defaultImageUri, defaultGroupImageUri, renderValues, renderLeaderboardItem, ref } = props;
  const rows = useMemo(
    () => arrangeRows(leaderboard, { showEarned, includeTopRanking, showTopAboveList }),
    [leaderboard, showEarned, includeTopRanking, showTopAboveList],
  );

  /** What the last card showed: the pressed user, or the manager of the pressed team. */
  const lastCard = useRef<{ pressedUId: string; person: Party } | null>(null);
  const describe = async (pressed: Party) => {
    if (lastCard.current?.pressedUId !== pressed.PartyUId) {
      lastCard.current = null;
      const person = await loadParty(pressed);
      if (!person) return null;
      lastCard.current = { pressedUId: pressed.PartyUId, person };
    }
    const { person } = lastCard.current;
    return { party: person, level: tenant.showsLevels ? await loadLevelOf(pressed.PartyUId) : null };
  };
  const popup = usePartyPopup({
    describe,
    renderValues: (row) => (row.Duration || popupValues(row.ValueInfos).length ? <PopupValues row={row} /> : null),
    defaultImageUri,
    defaultGroupImageUri,
  });

  const list = useRef<ListRef<LeaderboardEntry>>(null);
  const scrollToIndex = (index: number) => {
    const isInList = index >= 0 && index < rows.list.length;
    if (isInList) void list.current?.scrollToIndex({ index, animated: true, viewPosition: 0.5 });
    return isInList;
  };
  useImperativeHandle(ref, () => ({
    scrollToIndex,
    scrollToParty: (partyUId) => scrollToIndex(rows.list.findLastIndex((row) => isRowOf(row, partyUId))),
  }));

  const appearance = { showEarned, referencePartyUId, renderValues, defaultImageUri, defaultGroupImageUri };
  const onItemClick = props.showProfile ? popup.open : undefined;
  const renderPodium = (podium: LeaderboardEntry[]) =>
    props.renderTopLeaderboard?.(podium) ?? <Podium rows={podium} {...appearance} onItemClick={onItemClick} />;
  const podium = rows.podium && renderPodium(rows.podium);
  const scrollingPodium = showTopAboveList ? null : podium;

  const ownRow = useMemo(
    () => leaderboard?.find((row) => isRowOf(row, referencePartyUId)),
    [leaderboard, referencePartyUId],
  );
  const timer = useTimer();
  const scrollToOwnRow = (row: LeaderboardEntry) => {
    const index = rows.list.indexOf(row);
    if (index >= 0) props.onScrollPosition?.(index);
    timer.start(() => scrollToIndex(index), sheetMs);
  };
  const showsOwnRank = props.showMyPosition && rows.rankedCount >= minRankedForButton && ownRow;

  return (
    <View style={[styles.container, props.containerStyle]}>
      {showTopAboveList && podium}
      <List
        ref={list}
        items={rows.list}
        keyExtractor={keyOf}
        renderItem={
          renderLeaderboardItem
            ? ({ item, index }) => renderLeaderboardItem(item, index)
            : ({ item: row }) => <LeaderboardItem item={row} {...appearance} onItemClick={onItemClick} />
        }
        header={
          props.header ? (
            <>
              {props.header}
              {scrollingPodium}
            </>
          ) : (
            scrollingPodium
          )
        }
        isLoading={props.isLoading}
        loading={<LeaderboardPlaceholder />}
        empty={<EmptyState svg={<EmptyPicture name="ranking" />} description={null} />}
        style={props.contentStyle}
        contentStyle={[styles.list, props.listStyle]}
        {...props.listProps}
      />
      {showsOwnRank &&
        (props.renderMyRank ? (
          props.renderMyRank(ownRow)
        ) : (
          <OwnRankButton row={ownRow} rank={rankOf(ownRow, showEarned)} onPress={() => scrollToOwnRow(ownRow)} />
        ))}
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

interface OwnRankButtonProps {
  row: LeaderboardEntry;
  rank: number;
  onPress: () => void;
}

function OwnRankButton({ row, rank, onPress }: OwnRankButtonProps) {
  const { Colors, Elevation } = useTheme();
  const { member, team } = useManagerChoice();
  const isOthers = isRowOf(row, member?.PartyUId) || isRowOf(row, team?.PartyUId);
  if (rank <= lastRankWithoutButton) return null;
  return (
    <Touchable
      style={[styles.button, Elevation.Level4, { backgroundColor: Colors.PrimaryDarkColor }]}
      onPress={onPress}
    >
      <Text weight="700" color={readableOn(Colors.PrimaryDarkColor, Colors.PrimaryInvertedColor)}>
        {`${rank}${t(wordsFor('mission_param_rank', isOthers))}`}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  list: { padding: 6 },
  button: { position: 'absolute', top: 8, left: 8, borderRadius: 16, paddingHorizontal: 14, paddingVertical: 6 },
});
