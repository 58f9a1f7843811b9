/*
 * Lays out balances as rows of cells, each with an icon, a number and optionally a name. The
 * records are sorted, reduced to the default ones on request and cut into rows before `AsyncValue`
 * decides between them and a substitute. That decision depends on `scoreInfos` alone: an empty
 * array counts as loaded and gives no rows, while null or undefined leads to the placeholder or
 * the retry button. The two connected variants differ only in the source they name for
 * `scoreInfos`.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { balanceText } from '#/data/core';
import type { ScoreInfo, ValueInfo } from '#/data/records';
import { imageLabel } from '../base/imageLabel';
import { ServerIcon } from '../base/ServerIcon';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { connectSlice } from '../connectSlice';
import { equalShares } from '../menus/equalShares';
import { Drawing } from '../pictures/Drawing';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';
import { AsyncValue } from './AsyncValue';
import { highestFirst } from './highestFirst';
import { scoreName } from './scoreName';

/** A balance, or a prize that a dialog announces. */
export type ScoreRecord = ScoreInfo | (ValueInfo & { [K in Exclude<keyof ScoreInfo, keyof ValueInfo>]?: undefined });

export interface IScoreListProps {
  scoreInfos?: readonly ScoreRecord[] | null;
  /** Cells per row. With 1, all are in one row. */
  columnCount?: number;
  /**
   * Draws a line to the right of each cell except the last of its row. Has no effect if
   * `columnCount` is 1.
   */
  showDivider?: boolean;
  showOnlyDefault?: boolean;
  showScoreName?: boolean;
  /**
   * Applies to server icons. The certificate drawing keeps the theme's `HeaderSize`.
   */
  iconSize?: number;
  /**
   * Without it, the cells are disabled and have the role `none` instead of `button`.
   */
  onScorePress?: (score: ScoreRecord) => void;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Comes last in a cell's styles, so it can override the divider and the centering. The
   * placeholder gets it too.
   */
  scoreStyle?: StyleProp<ViewStyle>;
  scoreInfoStyle?: StyleProp<ViewStyle>;
  scoreTextStyle?: StyleProp<TextStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
}

/**
 * Keeps the order and lets the last row be shorter: five items with a length of 2 give rows of 2,
 * 2 and 1. The length must be above 0, or `start` would never advance and the loop wouldn't end.
 */
function rowsOf<T>(items: T[], length: number): T[][] {
  const rows: T[][] = [];
  for (let start = 0; start < items.length; start += length) rows.push(items.slice(start, start + length));
  return rows;
}

/** Shows balances by their `Ordinal`, the highest first. */
export function ScoreList({
  scoreInfos,
  columnCount = 2,
  showDivider = false,
  showOnlyDefault = false,
  showScoreName = false,
  iconSize,
  onScorePress,
  containerStyle,
  scoreStyle,
  scoreInfoStyle,
  scoreTextStyle,
  iconContainerStyle,
}: IScoreListProps) {
  const { Colors, Text: Sizes } = useTheme();
  useLanguage();
  // Sorts a copy, so the caller's array keeps its order. Missing balances become an empty list,
  // which spares the steps below a null check.
  const sorted = highestFirst(scoreInfos ?? []);
  const shown = showOnlyDefault ? sorted.filter((score) => score.IsDefault) : sorted;
  const isOneRow = columnCount === 1;
  // Three balances give rows of two and one with `columnCount` 2, but a single row of three with
  // 1. `Math.max` keeps the length positive when nothing is left to show.
  const rows = rowsOf(shown, isOneRow ? Math.max(1, shown.length) : columnCount);
  // Counts the balances before the filter, so a default one that is shown alone among several
  // isn't centered.
  const isAlone = scoreInfos?.length === 1;
  // The same for balances and their placeholder, since fonts differ in height.
  const cellSize = { minHeight: showScoreName ? 44 : 36 };

  // `index` is the column within `row`, not the position in the whole list. That is enough for the
  // fallback key, since each row has a parent view of its own.
  const renderScore = (score: ScoreRecord, index: number, row: ScoreRecord[]) => {
    // Measured by the actual row, so a short one ends without a divider too: of three balances in
    // two columns, the third has none.
    const isLast = index === row.length - 1;
    const name = scoreName(score);
    return (
      <Touchable
        key={`sli_${score.ScoreTypeId ?? index}`}
        activeOpacity={1}
        disabled={!onScorePress}
        role={onScorePress ? 'button' : 'none'}
        onPress={() => onScorePress?.(score)}
        style={[
          styles.cell,
          cellSize,
          isAlone && styles.alone,
          showDivider && !isOneRow && !isLast && { borderRightWidth: 0.5, borderRightColor: Colors.GrayBackground },
          scoreStyle,
        ]}
      >
        <View
          {...(!showScoreName && imageLabel(name || score.Abbreviation || t('score_title')))}
          style={[styles.icon, iconContainerStyle]}
        >
          {score.Name === 'Certificate' ? (
            <Drawing name="certificate" size={Sizes.HeaderSize} fill={Colors.ScoreIconColor} isFilled />
          ) : (
            <ServerIcon name={score.Icon} size={iconSize ?? Sizes.HeaderSize} color="ScoreIconColor" />
          )}
        </View>
        <View style={[styles.info, scoreInfoStyle]}>
          <Text size="TextSize" weight="600" numberOfLines={1} adjustsFontSizeToFit style={scoreTextStyle}>
            {balanceText(score.Value)}
          </Text>
          {showScoreName && (
            <Text size="MinSize" color="PrimaryDarkColor" numberOfLines={1}>
              {name}
            </Text>
          )}
        </View>
      </Touchable>
    );
  };

  // The inner view takes the height and style of a cell only while there are no balances. Later,
  // the cells bring their own. The child function ignores its argument because `rows` already
  // holds the sorted balances.
  return (
    <View style={containerStyle}>
      <View style={!scoreInfos && [cellSize, scoreStyle, styles.placeholder]}>
        <AsyncValue value={scoreInfos} width="60%">
          {() =>
            rows.map((row, index) => (
              <View key={index} style={styles.row}>
                {row.map((score, column) => renderScore(score, column, row))}
              </View>
            ))
          }
        </AsyncValue>
      </View>
    </View>
  );
}

/** The points that the user can still spend. */
export const createRemainingScores = connectSlice(ScoreList, { scoreInfos: 'remainingScores' });

/** All points that the user has ever earned. */
export const createEarnedScores = connectSlice(ScoreList, { scoreInfos: 'earnedScores' });

/**
 * `equalShares` is spread after the grow and shrink values of `cell`, so it wins where it sets the
 * same keys.
 */
const styles = StyleSheet.create({
  // Wraps instead of cutting off digits, which would read as another number.
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  /** Placed like a single balance. */
  placeholder: { minWidth: 64, justifyContent: 'center', alignItems: 'center' },
  cell: {
    flexGrow: 1,
    flexShrink: 1,
    ...equalShares,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 4,
    paddingRight: 4,
  },
  alone: { justifyContent: 'center' },
  info: { flexShrink: 1 },
  icon: { width: 28, height: 28, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
});
