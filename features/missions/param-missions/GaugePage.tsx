/*
 * Draws a half gauge for one level, with a dome over its middle that carries the party's name, the
 * reached values and the rank. The available height and the screen width decide the gauge's size,
 * and most other positions are shares of that size. The layout has two forms: with the rank inside
 * the dome below the values, or with the rank in the top left corner and the name below the
 * values.
 */
import { ActivityIndicator, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MissionNode, Party } from '#/data/records';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { gaugeProgress, reachedValues, thresholdText } from './gauge';
import { gaugeEnd, HalfGauge } from './HalfGauge';
import type { LevelPageOptions } from './LevelPage';
import { cardPadding } from './pageSizes';
import { ValueRow } from './ValueRow';

interface GaugePageProps extends LevelPageOptions {
  level?: MissionNode;
  /** The party whose progress is shown. */
  party?: Party | null;
  /**
   * Missing and negative ranks are shown as `-`.
   */
  rank?: number;
  /** The leaderboard of this level is still loading. */
  isRankPending?: boolean;
  /**
   * Leaves the rank text empty, whatever `rank` says.
   */
  isRankMissing?: boolean;
  /**
   * The loading indicator only spins while this is true.
   */
  isInView: boolean;
  /**
   * The height that the page takes up in the layout. The box itself is taller by `edgeOffset`.
   */
  height: number;
}

// The dome reaches through the card's padding down to its border.
const edgeOffset = cardPadding - 2;
/**
 * Height of the strip below the gauge for the ends of the scale. The size, the box and the bottom
 * of `middle` all count on it.
 */
const scaleHeight = 22;
const scaleEndWidth = 72;

/** The progress toward a level's target. */
export function GaugePage(props: GaugePageProps) {
  const { level, party, rank = -1, isRankPending = false, isRankMissing, isInView, ...others } = props;
  // `height` and `showRankTop` are taken out here, so that `options` can be spread into
  // `HalfGauge`.
  const { height, showRankTop, ...options } = others;
  const { Colors } = useTheme();
  const { hasEnglishGauges } = useTenant();
  const { width } = useScreenSize();
  // A half gauge is half as high as it is wide, so the height left after the strip and
  // `gaugeEnd.y` counts twice: 120 left allows a size of 240. A screen 390 wide limits it to 290.
  const size = Math.min(width - 100, 2 * (height - gaugeEnd.y - scaleHeight));
  // Rank 3 gives `3. sıradasın`, or `3. sırada` for someone else.
  const rankText = isRankMissing ? '' : `${rank > -1 ? rank : '-'}. ${options.isOthers ? 'sırada' : 'sıradasın'}`;
  // The non-breaking space keeps the line's height while the name is loading, so the content
  // doesn't jump. `||` also skips empty names.
  const name = party?.DisplayName || party?.Name || (isRankPending ? '\u00a0' : '-');
  const values = <ValueRow values={reachedValues(level)} showEarned={options.showEarned} isBold />;

  // The extra height is taken back by the negative margin in `box`, so neighbours don't move. The
  // equal padding keeps the content centred in the original height.
  return (
    <View style={[styles.box, { height: height + edgeOffset }]}>
      <View style={{ width: size, height: size / 2 + gaugeEnd.y + scaleHeight }}>
        <HalfGauge progress={gaugeProgress(level)} size={size} {...options} />
        <View
          style={[styles.dome, { width: size * 0.6, left: size * 0.2, backgroundColor: Colors.DefaultBackground }]}
        />
        <View style={[styles.middle, { top: size * 0.17 }]}>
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
                <ActivityIndicator
                  aria-hidden
                  animating={isInView}
                  size="small"
                  color={Colors.ParamProgressEnd ?? Colors.PrimaryColor}
                  style={styles.busy}
                />
              ) : (
                <Text size="SmallSize" align="center">
                  {rankText && `Şu an ${rankText}`}
                </Text>
              )}
            </>
          )}
        </View>
        <ScaleEnd text="0" style={{ left: gaugeEnd.x - scaleEndWidth / 2 }} />
        <ScaleEnd text={thresholdText(level, hasEnglishGauges)} style={{ right: gaugeEnd.x - scaleEndWidth / 2 }} />
      </View>
      {showRankTop && !isRankPending && (
        <Text size={12} weight="500" color="SoftGray" style={styles.rankTop}>
          {rankText}
        </Text>
      )}
    </View>
  );
}

/** Shrinks large numbers, so that they don't touch the dome. */
function ScaleEnd({ text, style }: { text: string; style: ViewStyle }) {
  // Ten characters get at most 11 at a font scale of 1, and 5.5 at a scale of 2. A single `0`
  // would be allowed 110, so the theme's text size applies.
  const { Text: Sizes } = useTheme();
  return (
    <Text
      size={Math.min(Sizes.TextSize, 110 / text.length / useFontScale())}
      align="center"
      numberOfLines={1}
      style={[styles.scaleEnd, style]}
    >
      {text}
    </Text>
  );
}

/**
 * The dome begins at 27% and is 120% high, so it extends below the gauge, and `overflow` cuts it
 * off at the edge of the box.
 */
const styles = StyleSheet.create({
  box: {
    marginBottom: -edgeOffset,
    paddingBottom: edgeOffset,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  dome: {
    position: 'absolute',
    top: '27%',
    height: '120%',
    borderRadius: 500,
    boxShadow: '0 0 8px rgba(0, 0, 0, .14)',
  },
  middle: {
    position: 'absolute',
    bottom: scaleHeight,
    left: '22%',
    right: '22%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  nameBelow: { lineHeight: 16 },
  busy: { height: 18 },
  rankTop: { position: 'absolute', top: 0, left: 0 },
  scaleEnd: { position: 'absolute', bottom: 0, width: scaleEndWidth },
});
