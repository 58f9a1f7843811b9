import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, MissionNode } from '../../data/records';
import { Text } from '../base';
import { useTheme } from '../theme';
import { useScreenSize } from '../widgets/useScreenSize';
import { gaugeProgress, reachedValues, thresholdText } from './gauge';
import { HalfGauge } from './HalfGauge';
import type { LevelPageOptions } from './LevelPage';
import { ValueRow } from './ValueRow';

interface GaugePageProps extends LevelPageOptions {
  level?: MissionNode;
  /** Where the party stands whose progress this is. */
  entry?: LeaderboardEntry;
  /** The ranking at hand is that of another level. */
  isRankPending?: boolean;
  height: number;
}

const scaleHeight = 24;

/** How far somebody is on the way to a target. */
export function GaugePage({ level, entry, isRankPending, height, showRankTop, ...options }: GaugePageProps) {
  const { AppTheme, Colors, Elevation } = useTheme();
  const { width } = useScreenSize();
  // The ends of the arc stay clear of the scale below them.
  const size = Math.min(width - 120, 2 * (height - scaleHeight - 12));
  const rank = entry && (entry.Rank ?? -1) > -1 ? entry.Rank : '-';
  const name = entry?.Party?.DisplayName || entry?.Party?.Name || '-';
  const values = <ValueRow values={reachedValues(level)} showEarned={options.showEarned} isBold />;

  return (
    <View style={[styles.box, { height }]}>
      <View style={styles.gauge}>
        <HalfGauge progress={gaugeProgress(level)} size={size} {...options} />
      </View>
      <View style={[styles.panel, Elevation.Level4, { width: size * 0.62, backgroundColor: Colors.DefaultBackground }]}>
        {showRankTop ? (
          <>
            {values}
            <Text size="SmallSize" color="ScoreIconColor" align="center" numberOfLines={2} style={styles.nameBelow}>
              {name}
            </Text>
          </>
        ) : (
          <>
            <Text align="center" numberOfLines={1}>
              {name}
            </Text>
            {values}
            {isRankPending ? (
              <ActivityIndicator size="small" color={Colors.ParamProgressEnd ?? Colors.PrimaryColor} style={styles.busy} />
            ) : (
              <Text size="SmallSize" align="center">{`Şu an ${rank}. sıradasın`}</Text>
            )}
          </>
        )}
      </View>
      {showRankTop && (
        <Text size={12} weight="500" color="SoftGray" style={styles.rankTop}>
          {`${rank}. sıradasın`}
        </Text>
      )}
      <View style={[styles.scale, { width: size + 24 }]}>
        <Text align="center" style={styles.scaleEnd}>
          0
        </Text>
        <Text align="center" numberOfLines={1} adjustsFontSizeToFit style={styles.scaleEnd}>
          {thresholdText(level, AppTheme)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center' },
  gauge: { position: 'absolute', top: 0 },
  panel: {
    position: 'absolute',
    top: '25%',
    height: '120%',
    alignItems: 'center',
    paddingTop: 30,
    paddingHorizontal: 8,
    borderRadius: 500,
  },
  nameBelow: { lineHeight: 16 },
  busy: { height: 10, marginTop: 4 },
  rankTop: { position: 'absolute', top: 0, left: 0 },
  scale: {
    position: 'absolute',
    bottom: 0,
    height: scaleHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  scaleEnd: { width: '26%' },
});
