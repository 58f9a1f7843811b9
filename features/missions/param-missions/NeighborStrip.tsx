/*
 * Lays out a level that is shown by rank instead of by a gauge. The neighbors take the height that
 * is left, and a line below them holds the period, the party's own rank and the remaining time.
 * While `neighbors` is null, the rank stays blank, but the period and the time come from the
 * mission and show at once.
 */
import { StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { rankOf } from '#/features/rankings/arrangeRows';
import { NeighborCells } from '#/features/rankings/NeighborCells';
import type { Neighbors } from '#/features/rankings/neighborsOf';
import { shortPeriodText, shortTimeLeft } from '../missionTimes';
import { t, wordsFor } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ValueRow } from './ValueRow';

interface NeighborStripProps {
  /**
   * Gives the period and the time left, so it is required even before the leaderboard has loaded.
   */
  mission: Mission;
  /** Null while the leaderboard is loading. */
  neighbors: Neighbors | null;
  showEarned?: boolean;
  defaultImageUri?: string;
  isOthers?: boolean;
}

/** The party in its leaderboard, between the ones just ahead and just behind. */
export function NeighborStrip({
  mission,
  neighbors,
  showEarned = false,
  defaultImageUri,
  isOthers,
}: NeighborStripProps) {
  const { Text: Sizes } = useTheme();
  const { width } = useScreenSize();
  // `isOthers` is optional, so `!!` turns a missing value into false, which words the rank for the
  // viewers themselves.
  const rankWords = t(wordsFor('mission_param_rank', !!isOthers));
  // -1 stands for no rank. The text below is then empty but stays mounted, so the period and the
  // time keep their places at the sides.
  const rank = neighbors ? rankOf(neighbors.own, showEarned) : -1;
  // Shrink the texts on the smallest phones, or a period that spans two months would be cut off.
  const timeSize = Math.min(Sizes.MinSize, width / 34);
  // The theme's size is the upper limit. On a screen 320 wide, the rank gets at most 10 and the
  // times about 9.4.
  const rankSize = Math.min(Sizes.SmallSize, width / 32);
  return (
    <View style={styles.strip}>
      <View style={styles.neighbors}>
        <NeighborCells
          neighbors={neighbors}
          showEarned={showEarned}
          defaultImageUri={defaultImageUri}
          renderValue={(row, isOwn) => <ValueRow values={row.ValueInfos} showEarned={showEarned} isBold={isOwn} />}
        />
      </View>
      <View style={styles.info}>
        <Text size={timeSize} color="PrimaryDarkColor" numberOfLines={1} adjustsFontSizeToFit style={styles.side}>
          {shortPeriodText(mission)}
        </Text>
        <Text size={rankSize} weight="700" align="center" numberOfLines={1} adjustsFontSizeToFit style={styles.center}>
          {rank > -1 ? `${t('mission_param_now')} ${rank}${rankWords}` : ''}
        </Text>
        <Text
          size={timeSize}
          color="PrimaryDarkColor"
          align="right"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={styles.side}
        >
          {shortTimeLeft(mission)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flex: 1 },
  neighbors: { flex: 1, justifyContent: 'center' },
  info: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 0.85 },
  center: { flex: 1.3 },
});
