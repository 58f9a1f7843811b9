import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { nameOfParty, rankText } from '#/features/rankings/arrangeRows';
import { UserImage } from '#/ui-kit/people/UserImage';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import type { ValueFormat } from '#/ui-kit/values/valueText';

interface RankingRowProps extends Pick<ValueFormat, 'showEarnedValue' | 'isWhole'> {
  row: LeaderboardEntry;
  /** The first row of the list has no line above it. */
  isFirst?: boolean;
  showPercentage?: boolean;
  /** The text color adapts to it. */
  background?: string;
  height?: number;
  onPress?: (row: LeaderboardEntry) => void;
}

export const lineColor = '#E3E8EF';

/** A row of a mission's leaderboard. */
export const RankingRow = memo(function RankingRow(props: RankingRowProps) {
  const { row, isFirst, showPercentage = false, showEarnedValue, isWhole, background, height = 67, onPress } = props;
  const { Colors } = useTheme();
  const textColor = background ? readableOn(background, Colors.PrimaryInvertedColor) : Colors.PrimaryTextColor;
  const valueColor = background ? textColor : Colors.LeaderboardValue;
  // A name above its values only has room for one line.
  const hasValuesBeside = !showPercentage && row.ValueInfos?.length === 1;
  const values = showPercentage ? (
    <Percentage row={row} />
  ) : (
    <ValueInfos
      valueInfos={row.ValueInfos}
      showEarnedValue={showEarnedValue}
      isWhole={isWhole}
      useSeparator
      showDecimal
      textStyle={{ color: valueColor }}
      iconColor={valueColor}
    />
  );
  return (
    <Touchable
      eventName={row.Party ? `mission_rank_${row.Party.PartyUId}` : undefined}
      onPress={() => onPress?.(row)}
      style={[styles.row, { height, backgroundColor: background }, !isFirst && !background && styles.line]}
    >
      <Text size={16} weight="700" color={textColor} align="center" numberOfLines={1} style={styles.rank}>
        {rankText(row)}
      </Text>
      <UserImage size={42} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
      <View style={styles.name}>
        <Text weight="500" color={textColor} numberOfLines={hasValuesBeside ? 2 : 1}>
          {nameOfParty(row)}
        </Text>
        {!hasValuesBeside && values}
      </View>
      {hasValuesBeside && values}
    </Touchable>
  );
});

export function Percentage({ row }: { row: LeaderboardEntry }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.percentage, { backgroundColor: Colors.LightGray }]}>
      <Text size="SmallSize" weight="700" align="center">{`${Math.round(row.Percentage ?? 0)}%`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 4, paddingRight: 12 },
  line: { borderTopWidth: 1, borderTopColor: lineColor },
  rank: { minWidth: 44 },
  name: { flex: 1, minWidth: 0, gap: 2 },
  percentage: { width: 75, borderRadius: 12, paddingVertical: 3 },
});
