/*
 * Draws a mission's ranking in two forms: a row for one party and a podium for the first three.
 * Both take a `LeaderboardEntry`, show either its values or a percentage, and hand the entry back
 * when pressed. They hold no state, so selection, order and the user's own party come from the
 * caller. The `Percentage` pill, the line colour and the styles are shared by the two.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '../../../data/records';
import { Text, Touchable } from '../../base';
import { isRowOf, nameOfParty, rankText } from '../../leaderboard/arrangeRows';
import { podiumOrder } from '../../leaderboard/Podium';
import { UserImage } from '../../people/UserImage';
import { readableOn, useTheme } from '../../theme';
import { ValueInfos } from '../../values/ValueInfos';
import { useScreenSize } from '../../widgets/useScreenSize';

/**
 * Without `ground` the row uses the theme's text colours and a line above it; with `ground` the
 * line is gone and the text colours follow the ground.
 */
interface RankingRowProps {
  row: LeaderboardEntry;
  /** The first row of the list has no line above it. */
  isFirst?: boolean;
  /**
   * Shows the percentage in place of the values, not beside them.
   */
  showPercentage?: boolean;
  /** On a ground of this colour, with text that can be read there. */
  ground?: string;
  height?: number;
  /**
   * May be missing: the row can still be pressed, but nothing happens.
   */
  onPress?: (row: LeaderboardEntry) => void;
}

/**
 * Also the badge colour of the second place on the podium.
 */
export const lineColor = '#E3E8EF';

/** Place, picture, name and values of a party in a mission's ranking. */
export const RankingRow = memo(function RankingRow(props: RankingRowProps) {
  const { row, isFirst, showPercentage = false, ground, height = 67, onPress } = props;
  const { Colors } = useTheme();
  // On a coloured ground names and values share one readable ink; otherwise the values have a
  // theme colour of their own.
  const ink = ground ? readableOn(ground, Colors.PrimaryInvertedColor) : Colors.PrimaryTextColor;
  const valueInk = ground ? ink : Colors.LeaderboardValue;
  // A single value fits at the right end of the row, while several go below the name. Missing
  // values do not count as alone and take the place below as well.
  const isAlone = row.ValueInfos?.length === 1;
  // Built once and placed at one of two spots further down. The two conditions there exclude each
  // other, so it never appears twice; the percentage goes below the name in any case.
  const values = showPercentage ? (
    <Percentage row={row} />
  ) : (
    <ValueInfos
      valueInfos={row.ValueInfos}
      useSeparator
      showDecimal
      textStyle={{ color: valueInk }}
      iconColor={valueInk}
    />
  );
  return (
    <Touchable
      label={row.Party ? `mission_rank_${row.Party.PartyUId}` : undefined}
      onPress={() => onPress?.(row)}
      style={[styles.row, { height, backgroundColor: ground }, !isFirst && !ground && styles.line]}
    >
      <Text size={16} weight="700" color={ink} align="center" numberOfLines={1} style={styles.rank}>
        {rankText(row)}
      </Text>
      <UserImage size={42} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
      <View style={styles.name}>
        <Text weight="500" color={ink} numberOfLines={1}>
          {nameOfParty(row)}
        </Text>
        {(showPercentage || !isAlone) && values}
      </View>
      {!showPercentage && isAlone && values}
    </Touchable>
  );
});

/**
 * Rounds to whole percent, so 66.6 reads "67%", and a missing percentage reads "0%".
 */
function Percentage({ row }: { row: LeaderboardEntry }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.pill, { backgroundColor: Colors.LightGray }]}>
      <Text size="SmallSize" weight="700" align="center">{`${Math.round(row.Percentage ?? 0)}%`}</Text>
    </View>
  );
}

/**
 * Keyed by the `place` that `podiumOrder` gives, so each place it can return needs an entry here.
 * The winner's picture is larger by 10.
 */
const places = {
  1: { size: 100, badge: '#FEF7C3', ink: '#A16207' },
  2: { size: 90, badge: lineColor, ink: '#364152' },
  3: { size: 90, badge: '#FFD6AE', ink: '#BC1B06' },
} as const;

// On narrower phones the three pictures would overlap.
const smallestForFullSize = 375;

/**
 * Unlike in the row, `onPress` is required here.
 */
interface RankingPodiumProps {
  rows: readonly LeaderboardEntry[];
  /** Whose picture wears a ring. */
  ownPartyUId?: string | null;
  showPercentage?: boolean;
  onPress: (row: LeaderboardEntry) => void;
}

/** The first three of a mission, the winner in the middle. */
export function RankingPodium({ rows, ownPartyUId, showPercentage, onPress }: RankingPodiumProps) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  // Shrinks the pictures on narrow screens and never enlarges them: a width of 320 gives about
  // 0.85, so the winner's picture is about 85 and the others about 77. From 375 on they keep their
  // full size.
  const scale = Math.min(1, width / smallestForFullSize);
  return (
    <View style={styles.podium}>
      {podiumOrder(rows).map(({ row, place }) => {
        const { size, badge, ink } = places[place];
        // The ring is there for all three and merely transparent for the others, so that its
        // border takes the same room and the pictures stay in line.
        const isOwn = isRowOf(row, ownPartyUId);
        return (
          <Touchable
            key={place}
            label={row.Party ? `mission_top_${row.Party.PartyUId}` : undefined}
            onPress={() => onPress(row)}
            style={[styles.card, place !== 1 && styles.lower]}
          >
            <View style={[styles.badge, { backgroundColor: badge }]}>
              <Text weight="700" color={ink}>
                {place}
              </Text>
            </View>
            <View style={[styles.ring, { borderColor: isOwn ? Colors.PrimaryColor : 'transparent' }]}>
              <UserImage size={size * scale} imageUrl={row.Party?.ImageUrl} isGrup={row.Party?.PartyUType === 'GRP'} />
            </View>
            <Text size="SmallSize" weight="600" align="center" numberOfLines={1}>
              {nameOfParty(row)}
            </Text>
            {showPercentage ? (
              <Percentage row={row} />
            ) : (
              <ValueInfos
                valueInfos={row.ValueInfos}
                useSeparator
                showDecimal
                textStyle={{ color: Colors.LeaderboardValue }}
                itemStyle={styles.value}
                containerStyle={[styles.pill, styles.column, { backgroundColor: Colors.LightGray }]}
              />
            )}
          </Touchable>
        );
      })}
    </View>
  );
}

/**
 * `lower` comes after `card` in the style list and replaces its top padding: 10 of margin and 18
 * of padding against 4 put the second and third place 24 points below the winner. In the same way
 * `column` overrides the `alignSelf` of `pill` to centre the values.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingLeft: 4, paddingRight: 12 },
  line: { borderTopWidth: 1, borderTopColor: lineColor },
  rank: { minWidth: 44 },
  name: { flex: 1, minWidth: 0, gap: 2 },
  pill: { minWidth: 75, alignSelf: 'flex-start', borderRadius: 12, paddingHorizontal: 8, paddingVertical: 3 },
  podium: { flexDirection: 'row', paddingTop: 4, paddingBottom: 16, paddingHorizontal: 6 },
  card: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4, paddingTop: 4, paddingHorizontal: 2 },
  lower: { marginTop: 10, paddingTop: 18 },
  badge: { minWidth: 26, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  ring: { borderWidth: 2, borderRadius: 999 },
  column: { flexDirection: 'column', alignItems: 'center', alignSelf: 'center' },
  value: { marginLeft: 0 },
});
