/*
 * Lists a mission's prizes as collapsible bands, one for each range of ranks, with at most one
 * band open. The list component keeps the open band in its state and hands each band a flag and a
 * toggle. Inside a band, rewards and scores are tiles in a horizontal strip, and pressing a score
 * opens a dialog that may also show what has been won. The connected variant at the end takes the
 * prizes, the mission and the partition from the slice.
 */
import { type ReactElement, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MissionStatus } from '#/data/mechanic';
import type { Id, Mission, MissionPrize, ValueInfo } from '#/data/records';
import { List, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Reward } from '#/features/rewards/Reward';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, type TextKey, useLanguage, wordsFor } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import { DoneMark } from '../DoneMark';
import { activePrizes, type MissionSlice } from '../levels/missionLevels';
import { bandText, type PrizeBand, prizeBands, subRanksText } from './prizeBands';
import { ScoreTile, showScoreInfo } from './ScoreTile';

export interface IUserMissionPrizesProps {
  missionPrizes?: readonly MissionPrize[] | null;
  missionDetail?: Mission | null;
  /**
   * When this changes, the first band opens again, whatever the user had opened or closed before.
   */
  activePartitionId?: Id | null;
  /** The progress is that of a team or a colleague, not the user's own. */
  isOthers?: boolean;
  isLoading?: boolean;
  listStyle?: StyleProp<ViewStyle>;
  /** Scrolls with the prizes. */
  header?: ReactElement;
}

/** The prizes of a mission, grouped by the ranks that win them. */
export function UserMissionPrizes(props: IUserMissionPrizesProps) {
  const { missionPrizes, missionDetail, activePartitionId, isOthers, isLoading, listStyle, header } = props;
  useLanguage();
  // Missing prizes give an empty array, so the list can show its loading or empty state.
  const bands = prizeBands(missionPrizes);

  // The first band is open at the start, and again when the partition changes. If only the level changes, all bands of
  // the new one are closed.
  const [opened, setOpened] = useState<{ partition: typeof activePartitionId; band: Id | null }>();
  // Undefined while there are no prizes. The state then stays unset, so the first band still opens
  // when prizes arrive later.
  const first = bands[0]?.head.MissionPrizeId;
  // Setting state while rendering makes React render again at once, before the children, so no
  // frame shows the wrong band. The partition must be stored along with the band: it makes this
  // condition false on the next pass, and without it the renders would never end.
  if (first !== undefined && (!opened || opened.partition !== activePartitionId)) {
    setOpened({ partition: activePartitionId, band: first });
  }

  return (
    <View style={styles.container}>
      <List
        items={bands}
        keyExtractor={({ head }) => head.MissionPrizeId}
        renderItem={({ item: band }) => {
          const id = band.head.MissionPrizeId;
          // Closing a band stores null together with the current partition. The check above
          // therefore doesn't take it for a new partition, and the band stays closed.
          const isOpen = id === opened?.band;
          return (
            <Band
              band={band}
              mission={missionDetail}
              isOthers={isOthers}
              isOpen={isOpen}
              onToggle={() => setOpened({ partition: activePartitionId, band: isOpen ? null : id })}
            />
          );
        }}
        header={header}
        isLoading={isLoading}
        empty={<EmptyState svg={<EmptyPicture name="prizes" />} title="" description={t('empty_state_prize_list')} />}
        contentStyle={[styles.list, listStyle]}
      />
    </View>
  );
}

/**
 * A band has no state of its own. As the parent stores a single id, opening one band closes the
 * other.
 */
interface BandProps {
  band: PrizeBand;
  mission?: Mission | null;
  isOthers?: boolean;
  isOpen: boolean;
  onToggle: () => void;
}

/**
 * The first prize stands for the whole band: its ranks give the title, and its `WinState` alone
 * decides on the mark. A prize whose type isn't `RWD` is shown as a score.
 */
function Band({ band: { head, prizes }, mission, isOthers, isOpen, onToggle }: BandProps) {
  // Empty unless teams are ranked and the prize is limited to ranks within them. The `!!` below
  // keeps the empty string itself from being rendered, as React Native allows text only inside a
  // text component.
  const subRanks = subRanksText(head, mission);
  return (
    <CollapsibleCard
      eventName={`mission_prize_${head.MissionPrizeId}`}
      header={
        <>
          <Text size="SmallSize" weight="600" color="AccentColor" style={styles.grow}>
            {bandText(head, mission)}
          </Text>
          {head.Stat?.WinState && <DoneMark />}
        </>
      }
      isOpen={isOpen}
      onToggle={onToggle}
    >
      {!!subRanks && (
        <Text size="SmallSize" color="AccentColor">
          {subRanks}
        </Text>
      )}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.tiles}
      >
        {prizes.map((prize) =>
          prize.PrizeType === 'RWD' ? (
            <Reward
              key={prize.MissionPrizeId}
              reward={prize.Reward}
              imageSize={64}
              showDetail
              containerStyle={styles.tile}
            />
          ) : (
            <ScoreTile
              key={prize.MissionPrizeId}
              prize={prize}
              size={64}
              onPress={() => showScore(prize, mission, !!isOthers)}
            />
          ),
        )}
      </ScrollView>
    </CollapsibleCard>
  );
}

function showScore(prize: MissionPrize, mission: Mission | null | undefined, isOthers: boolean): void {
  // A missing mission or one without progress counts as not running, so the wording for earned
  // points applies.
  const isRunning = mission?.Stat?.Status === MissionStatus.Continue;
  const { WinState, EarnedWinState, ValueInfos: values } = prize.Stat ?? {};
  // While the mission runs, `WinState` tells whether the prize would be won as things stand;
  // otherwise `EarnedWinState` decides. Without values there is nothing to list, so the win isn't
  // mentioned either.
  const isWon = (isRunning ? WinState : EarnedWinState) && !!values?.length;
  const words = wordsFor(isRunning ? 'transaction_may_earn' : 'transaction_earned', isOthers);
  // `isWon` includes the check of `values`, so TypeScript knows here that they exist. If it is
  // false, `more` is false and the dialog shows only the sentence.
  const more = isWon && <Winnings values={values} words={words} />;
  showScoreInfo(prize, { button: t('dialog_close_upper'), more });
}

function Winnings({ values, words }: { values: readonly ValueInfo[]; words: TextKey }) {
  const { Colors } = useTheme();
  return (
    <View style={styles.winnings}>
      <Text text={words} weight="700" />
      <ValueInfos
        valueInfos={values}
        useSeparator
        showDecimal
        fontSize={12}
        textStyle={{ color: Colors.LeaderboardValue }}
      />
    </View>
  );
}

/**
 * `isOthers`, `isLoading`, `listStyle` and `header` don't come from the slice.
 */
export const createMissionPrizes = connectSlice(UserMissionPrizes, (slice: MissionSlice) => ({
  missionPrizes: activePrizes(slice),
  missionDetail: slice.missionDetail,
  activePartitionId: slice.activeMissionPartitionId,
}));

/**
 * `tile` has the same width limits as the tile in `ScoreTile`, so rewards and scores line up in
 * one strip.
 */
const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  grow: { flex: 1 },
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  strip: { borderWidth: 1, borderColor: '#F3F4F6', borderRadius: 12, backgroundColor: '#F9FAFB' },
  tiles: { flexGrow: 1, padding: 10, gap: 8 },
  tile: { minWidth: 110, maxWidth: 160 },
  winnings: { alignItems: 'center', gap: 4 },
});
