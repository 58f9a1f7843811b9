/*
 * Lists a mission's prizes in bands of ranks, of which one at a time can be open. `prizeBands`
 * groups the prizes, and each band is known by the id of its head prize, which serves as list key
 * and as the mark of the open band. An open band shows its prizes as tiles in a horizontal strip;
 * pressing a score tile opens a dialog with the details. The connected variant takes prizes,
 * mission and partition from the mission slice.
 */
import { type ReactElement, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Id, Mission, MissionPrize } from '../../../data/records';
import { Icon, List, ServerIcon, Text, Touchable } from '../../base';
import { connectSlice } from '../../connectSlice';
import { showAs } from '../../dialog/showAs';
import { Reward } from '../../rewards/Reward';
import { t, useLanguage } from '../../texts';
import { useTheme } from '../../theme';
import { ValueInfos } from '../../values/ValueInfos';
import { AreaLoader } from '../../widgets/AreaLoader';
import { EmptyState } from '../../widgets/EmptyState';
import type { ILoaderProps } from '../../widgets/Loader';
import { activePrizes, type MissionSlice } from '../levels/missionLevels';
import { bandText, type PrizeBand, prizeBands, subRanksText } from './prizeBands';
import { scoreLabel, scoreSentence } from './scorePrize';

/**
 * While loading, `isLoading` goes to the list, and the `AreaLoader` joins in once there are bands
 * to cover. It is set after `loader` is spread, so an `isLoading` inside `loader` has no effect.
 */
export interface IUserMissionPrizesProps {
  missionPrizes?: readonly MissionPrize[] | null;
  missionDetail?: Mission | null;
  activePartitionId?: Id | null;
  isLoading?: boolean;
  listStyle?: StyleProp<ViewStyle>;
  loader?: ILoaderProps;
  /** Above the prizes, and scrolls with them. */
  header?: ReactElement;
}

/** What can be won with a mission, by the ranks that win it. */
export function UserMissionPrizes(props: IUserMissionPrizesProps) {
  const { missionPrizes, missionDetail, activePartitionId, isLoading, listStyle, loader, header } = props;
  useLanguage();
  const bands = prizeBands(missionPrizes);

  // Undefined: nothing chosen yet, the first one is open. Null: all are closed.
  const [chosen, setChosen] = useState<{ partition: typeof activePartitionId; band: Id | null }>();
  // A choice holds just for the partition it was made in. If a band was opened in partition 7 and
  // partition 8 becomes active, the first band of 8 is open; back in 7, the earlier choice counts
  // again. No effect has to reset the state for this.
  const open = chosen?.partition === activePartitionId ? chosen?.band : bands[0]?.head.MissionPrizeId;

  return (
    <View style={styles.container}>
      <List
        items={bands}
        keyOf={({ head }) => head.MissionPrizeId}
        drawItem={(band) => {
          // Pressing the open band stores null and closes it; pressing another one stores its id,
          // which closes the former at the same time.
          const id = band.head.MissionPrizeId;
          const isOpen = id === open;
          return (
            <Band
              band={band}
              mission={missionDetail}
              isOpen={isOpen}
              onToggle={() => setChosen({ partition: activePartitionId, band: isOpen ? null : id })}
            />
          );
        }}
        header={header}
        isLoading={isLoading}
        empty={<EmptyState title="" description={t('empty_state_prize_list')} />}
        contentStyle={[styles.list, listStyle]}
      />
      <AreaLoader {...loader} isLoading={isLoading && bands.length > 0} />
    </View>
  );
}

/**
 * The band holds no state of its own: the list tells it whether it is open, which is what keeps
 * two from being open together.
 */
interface BandProps {
  band: PrizeBand;
  mission?: Mission | null;
  isOpen: boolean;
  onToggle: () => void;
}

/**
 * The header is there in both states, while the sub-ranks and tiles are mounted just when the band
 * is open. Prizes of type 'RWD' are drawn as a `Reward` with its own detail; the other types
 * become score tiles, which open `showScore`.
 */
function Band({ band: { head, prizes }, mission, isOpen, onToggle }: BandProps) {
  const { Colors, Elevation } = useTheme();
  const subRanks = subRanksText(head, mission);
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Touchable
        label={`mission_prize_${head.MissionPrizeId}`}
        aria-expanded={isOpen}
        onPress={onToggle}
        style={styles.header}
      >
        <Text size="SmallSize" weight="600" color="AccentColor" style={styles.grow}>
          {bandText(head, mission)}
        </Text>
        {head.Stat?.WinState && <Icon name="check-circle" size={16} color="#0CA86F" />}
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={14} color="SoftGray" />
      </Touchable>
      {isOpen && (
        <View style={styles.open}>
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
                <ScoreTile key={prize.MissionPrizeId} prize={prize} size={64} onPress={() => showScore(prize, mission)} />
              ),
            )}
          </ScrollView>
        </View>
      )}
    </View>
  );
}

/**
 * `size` is the diameter of the disc; the tile's own width comes from the styles.
 */
interface ScoreTileProps {
  prize: MissionPrize;
  size: number;
  onPress: () => void;
  textStyle?: { fontWeight: '400' };
}

/**
 * An empty icon name also falls back to 'coins'. The tile and the dialog both use this, so they
 * show the same icon.
 */
export const scoreIcon = ({ ScoreType }: MissionPrize) => ScoreType?.Icon || 'coins';

/** A prize that is a score: its icon, how much, and of what. */
export function ScoreTile({ prize, size, onPress, textStyle }: ScoreTileProps) {
  // The icon grows with the disc but stops at 40: a disc of 64 gets an icon of 35.2, and from
  // about 73 on the limit applies.
  const { Colors } = useTheme();
  return (
    <Touchable label={`prize_${prize.MissionPrizeId}`} onPress={onPress} style={styles.tile}>
      <View
        style={[styles.disc, { width: size, height: size, borderRadius: size / 2, backgroundColor: Colors.PrimaryTextColor }]}
      >
        <ServerIcon name={scoreIcon(prize)} size={Math.min(40, size * 0.55)} color="DefaultBackground" />
      </View>
      <Text size={12} weight="700" align="center" style={textStyle}>
        {scoreLabel(prize)}
      </Text>
    </Touchable>
  );
}

/**
 * The dialog receives the prize and the mission as they were at the press. Status 'CON' counts as
 * running; a missing mission or status counts as not running.
 */
function showScore(prize: MissionPrize, mission: Mission | null | undefined): void {
  showAs('Popup', 'InContent', (dialog) =>
    dialog.createContent(
      prize.ScoreType?.Name ?? 'İşlem Puanı',
      <ScoreDetails prize={prize} isRunning={mission?.Stat?.Status === 'CON'} />,
      { negativeButton: { text: t('dialog_close_upper') } },
      true,
      scoreIcon(prize),
    ),
  );
}

function ScoreDetails({ prize, isRunning }: { prize: MissionPrize; isRunning: boolean }) {
  const { Stat } = prize;
  // A running mission and one that is not have separate flags for a win, and the heading changes
  // with them from what may be earned to what was earned. The values need both the flag and at
  // least one entry; `!!` turns a length of 0 into false, as React Native cannot draw a bare 0
  // inside a `View`.
  const isWon = isRunning ? Stat?.WinState : Stat?.EarnedWinState;
  return (
    <View style={styles.details}>
      <Text align="center">{scoreSentence(prize)}</Text>
      {isWon && !!Stat?.ValueInfos?.length && (
        <View style={styles.won}>
          <Text text={isRunning ? 'transaction_may_earn' : 'transaction_earned'} weight="700" align="center" />
          <ValueInfos valueInfos={Stat.ValueInfos} useSeparator showDecimal />
        </View>
      )}
    </View>
  );
}

/**
 * Prizes and partition id come from the same slice, so the open band is worked out for the
 * partition whose id arrives with the prizes. Loading state, styles and header are not taken from
 * the slice.
 */
export const createMissionPrizes = connectSlice(UserMissionPrizes, (slice: MissionSlice) => ({
  missionPrizes: activePrizes(slice),
  missionDetail: slice.missionDetail,
  activePartitionId: slice.activeMissionPartitionId,
}));

/**
 * `minHeight: 0` lets the container shrink below its content, so that the list scrolls inside it.
 * `flexGrow` on the tiles makes their content fill the strip even when there are few.
 */
const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  grow: { flex: 1 },
  list: { padding: 12, paddingTop: 0, paddingBottom: 24 },
  card: { borderRadius: 16, marginHorizontal: 4, marginVertical: 6 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48, paddingHorizontal: 14 },
  open: { paddingHorizontal: 12, paddingBottom: 12, gap: 8 },
  strip: { borderWidth: 1, borderColor: '#F3F4F6', borderRadius: 12, backgroundColor: '#F9FAFB' },
  tiles: { flexGrow: 1, padding: 10, gap: 8 },
  tile: { minWidth: 110, maxWidth: 160, alignItems: 'center', gap: 6 },
  disc: { alignItems: 'center', justifyContent: 'center' },
  details: { alignItems: 'center', gap: 16, paddingHorizontal: 20, paddingBottom: 8 },
  won: { alignItems: 'center', gap: 4 },
});
