import { type ReactElement, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LeaderboardEntry, Party } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { useTheme } from '#/ui-kit/theme';
import { AreaLoader } from '#/ui-kit/widgets/AreaLoader';
import type { QuizValues } from './chosenValues';
import { describeParty } from './describeParty';
import { type ILeaderboardProps, Leaderboard } from './Leaderboard';
import type { PartyPictures } from './PartyCard';
import { QuizPodium, QuizPodiumCard } from './QuizPodium';
import { type RankPrize, rewardOfRank, rowLimit } from './quizRanking';
import { QuizRankRow } from './QuizRankRow';
import { QuizRowValues } from './QuizRowValues';
import { SymbolStrip } from './SymbolStrip';
import { TaskValues } from './TaskValues';
import { usePartyPopup } from './usePartyPopup';

export interface QuizLeaderboardProps extends PartyPictures, QuizValues {
  leaderboard?: readonly LeaderboardEntry[] | null;
  /** The signed-in user. */
  user?: Party | null;
  isLoading?: boolean;
  /** Passed on to `Leaderboard`. With `showProfile`, a press on a row or the podium opens the party's card. */
  defaultProps?: Partial<ILeaderboardProps>;
  /** Adds a colored background to the podium. */
  showBackground?: boolean;
  /** Leaves out rows without a rank. */
  showRanked?: boolean;
  /** If there are too few rows for a podium, shows the first three as podium cards in the list. */
  bigPreview?: boolean;
  maxCount?: number;
  /** A row that is also shown outside the list, and therefore left out here. */
  shownElsewhere?: LeaderboardEntry;
  /** Prizes by rank. Their pictures appear below the rank. */
  pacingPrizes?: readonly RankPrize[] | null;
  /** Lets rows expand to show the symbols that the party has collected. */
  showPacingPrizes?: boolean;
  renderEmptyState?: () => ReactElement;
  renderLeaderboardItem?: ILeaderboardProps['renderLeaderboardItem'];
  containerStyle?: StyleProp<ViewStyle>;
}

const isPlace = (rank: number | undefined): rank is 1 | 2 | 3 => rank === 1 || rank === 2 || rank === 3;

/** The leaderboard of a quiz or a mission: podium, rows with their values, and prizes by rank. */
export function QuizLeaderboard(props: QuizLeaderboardProps) {
  const { leaderboard, user, isLoading, defaultProps = {}, showBackground, bigPreview = true } = props;
  const { hasInstance, hasAllValues, defaultImageUri, defaultGroupImageUri } = props;
  const { Colors } = useTheme();
  const loadAgain = useErrorRetry();
  const [openPartyUId, setOpenPartyUId] = useState<string | null>(null);
  const rows = leaderboard ?? [];
  const limit = rowLimit(rows, props.maxCount);
  const pictures = { defaultImageUri, defaultGroupImageUri };

  const popup = usePartyPopup({
    ...pictures,
    describe: (party) => describeParty(party, user),
    renderValues: (row) => <TaskValues row={row} />,
  });
  const onPress = defaultProps.showProfile ? popup.open : undefined;
  const renderChips = (row: LeaderboardEntry) => (
    <QuizRowValues row={row} isColumn {...{ hasInstance, hasAllValues }} />
  );

  const renderRow = (row: LeaderboardEntry, index: number) => {
    if (index >= limit || row === props.shownElsewhere || (props.showRanked && Number(row.Rank) === -1)) return null;
    if (props.renderLeaderboardItem) return props.renderLeaderboardItem(row, index);
    if (bigPreview && rows.length < 5 && isPlace(row.Rank)) {
      return <QuizPodiumCard row={row} place={row.Rank} onPress={onPress} renderValues={renderChips} {...pictures} />;
    }
    const partyUId = row.Party?.PartyUId;
    const isOpen = !!partyUId && partyUId === openPartyUId;
    return (
      <QuizRankRow
        row={row}
        rewardImageUrl={rewardOfRank(row.Rank ?? -1, props.pacingPrizes)?.ImageUrl}
        onPress={onPress}
        onToggle={props.showPacingPrizes ? () => setOpenPartyUId(isOpen ? null : (partyUId ?? null)) : undefined}
        isOpen={isOpen}
        below={isOpen && <SymbolStrip partyUId={partyUId} onEmpty={() => setOpenPartyUId(null)} />}
        {...pictures}
      >
        <QuizRowValues row={row} {...{ hasInstance, hasAllValues }} />
      </QuizRankRow>
    );
  };

  if (!isLoading && !rows.length && !loadAgain && props.renderEmptyState) {
    return <View style={styles.empty}>{props.renderEmptyState()}</View>;
  }
  return (
    <View style={[styles.container, props.containerStyle]}>
      <Leaderboard
        {...defaultProps}
        referencePartyUId={user?.PartyUId}
        leaderboard={rows}
        isLoading={isLoading}
        listStyle={styles.list}
        renderLeaderboardItem={renderRow}
        renderTopLeaderboard={(podium) => (
          <QuizPodium
            rows={podium}
            background={showBackground ? Colors.MainToolbarEnd : undefined}
            onPress={onPress}
            renderValues={defaultProps.includeTopRanking ? undefined : renderChips}
            {...pictures}
          />
        )}
      />
      <AreaLoader isLoading={popup.isLoading} />
    </View>
  );
}

export const createCurrentUserQuizLeaderboard = connectSlice(QuizLeaderboard, ['leaderboard', 'user']);

const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  list: { padding: 0 },
  empty: {
    marginTop: 4,
    marginBottom: 24,
    marginHorizontal: 12,
    borderWidth: 1,
    borderColor: '#E3E8EF',
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
