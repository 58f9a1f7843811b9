/*
 * Passes the values of a leaderboard row to `ValueInfos`, after `quizValues` has picked those that
 * the remaining props ask for. The row's rank sets the colors: first place gets the accent color
 * for its icons and chip border, other rows the secondary color.
 */
import { StyleSheet } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, type OutlineIconName, ServerIcon } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { type QuizValues, quizValues } from './chosenValues';

/**
 * Every prop that the component does not take out by name ends up in `wanted` and so reaches
 * `quizValues`.
 */
interface Props extends QuizValues {
  row: LeaderboardEntry;
  /** Renders the values as chips, one below the other. */
  isColumn?: boolean;
}

/**
 * These names are drawn by `Icon`, others by `ServerIcon`. The cast to `OutlineIconName` relies on
 * this list, so a name added here must exist among the outline icons.
 */
const ownIcons: readonly string[] = ['clock-outline', 'check-circle-outline', 'alpha-p-circle-outline', 'repeat'];

/** The values of a row in a quiz leaderboard. */
export function QuizRowValues({ row, isColumn, ...wanted }: Props) {
  const { Colors } = useTheme();
  // `Number` also accepts a rank that arrives as the text "1". A missing rank becomes NaN and is
  // no winner.
  const isWinner = Number(row.Rank) === 1;
  const color = isWinner ? Colors.AccentColor : Colors.SecondaryColor;
  // Chips need a background: on a podium, they may be on a colored one.
  const chip = isWinner
    ? { backgroundColor: Colors.DefaultBackground, borderWidth: 1, borderColor: Colors.AccentColor }
    : { backgroundColor: Colors.GrayBackground };
  return (
    <ValueInfos
      valueInfos={quizValues(row.ValueInfos, wanted)}
      showEarnedValue
      useSeparator
      isColumn={isColumn}
      hasIconFirst={!wanted.hasAllValues}
      textStyle={{ color: Colors.PrimaryTextColor }}
      itemStyle={isColumn && [styles.chip, chip]}
      renderIcon={(name) =>
        ownIcons.includes(name) ? (
          <Icon
            outline={name as OutlineIconName}
            size={16}
            color={name === 'check-circle-outline' ? '#40C41A' : color}
            style={styles.icon}
          />
        ) : (
          <ServerIcon name={name} size={14} color={color} style={styles.icon} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  chip: { minWidth: 60, justifyContent: 'center', marginTop: 3, paddingHorizontal: 6, borderRadius: 10 },
  icon: { alignSelf: 'center' },
});
