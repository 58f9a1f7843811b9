/*
 * Draws the pairs of a league below collapsible headings, with at most one section open. PairList
 * keeps the open section in its state and has leagueRows turn it and the leagues into one flat
 * list, where a row without a pair is a heading. Each pair is drawn as two sides, which read their
 * player from the same leaderboard by index.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FormLeague, League } from '#/data/records';
import { Icon, List, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { DuelFigures } from '../DuelFigures';
import { isPlayed, leagueRows, type Section, valuesOf } from './leagueSections';

interface Props {
  /**
   * Null until the league is loaded; leagueRows turns that into an empty list.
   */
  leagues: readonly League[] | null;
  isLoading?: boolean;
}

const titles = { CMP: 'TAMAMLANANLAR', WTG: 'BEKLEYENLER' };

function PairList({ leagues, isLoading }: Props) {
  // Pressing a heading opens its section and thereby closes the other; pressing the open one
  // changes nothing. If all pairs are still waiting, the list starts with just the closed WTG
  // heading.
  const [open, setOpen] = useState<Section>('CMP');
  return (
    <List
      items={leagueRows(leagues, open)}
      keyExtractor={({ section, pair }, index) => (pair ? `key_leaderboard_${index}` : section)}
      isLoading={isLoading}
      renderItem={({ item: { section, pair } }) =>
        pair ? (
          <Pair pair={pair} />
        ) : (
          <Heading section={section} isOpen={section === open} onPress={() => setOpen(section)} />
        )
      }
      contentStyle={styles.list}
    />
  );
}

interface HeadingProps {
  section: Section;
  isOpen: boolean;
  onPress: () => void;
}

function Heading({ section, isOpen, onPress }: HeadingProps) {
  return (
    <Touchable aria-expanded={isOpen} onPress={onPress} style={styles.heading}>
      <Text weight="700">{titles[section]}</Text>
      <Icon outline={isOpen ? 'chevron-up' : 'chevron-down'} size={24} color="PrimaryDarkColor" />
    </Touchable>
  );
}

function Pair({ pair }: { pair: FormLeague }) {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={[styles.pair, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Side pair={pair} side={0} />
      <Side pair={pair} side={1} />
    </View>
  );
}

/**
 * The side is both the index into the leaderboard and the position on screen: 0 is left, 1 is
 * right.
 */
function Side({ pair, side }: { pair: FormLeague; side: 0 | 1 }) {
  const { Colors } = useTheme();
  // Undefined if the leaderboard or this place in it is missing. The name then becomes a dash.
  const entry = pair.Leaderboard?.[side];
  // In a played pair the first entry counts as the winner. The badge follows the same order with 1
  // - side: 1 on the left, 0 on the right, and a dash on both while the pair is waiting.
  const isWinner = isPlayed(pair) && side === 0;
  // The ring appends "33" to this colour as its alpha, 0x33 / 0xFF = 20%, so both theme colours
  // must be written as six hex digits.
  const color = isWinner ? Colors.AccentColor : Colors.PrimaryColor;
  return (
    <View accessible style={styles.side}>
      <View style={[styles.ring, { backgroundColor: `${color}33` }]}>
        <UserImage imageUrl={entry?.Party?.ImageUrl} size={64} />
        {isWinner && <Icon name="star" size={16} color="#EAAA08" style={styles.upperStar} />}
        {isWinner && <Icon name="star" size={16} color="#EAAA08" style={styles.lowerStar} />}
        <View style={[styles.badge, { backgroundColor: Colors.PrimaryDarkColor }, side ? { left: -6 } : { right: -6 }]}>
          <Text weight="700" color={Colors.PrimaryInvertedColor}>
            {isPlayed(pair) ? 1 - side : '-'}
          </Text>
        </View>
      </View>
      <Text weight="600" numberOfLines={1}>
        {entry?.Party?.Name || '-'}
      </Text>
      <DuelFigures values={valuesOf(pair, entry, side === 1)} />
    </View>
  );
}

/**
 * The slice passed to the created component's factory must have a `league` field, which becomes
 * the `leagues` prop.
 */
export const createDuelArenaLeaderboard = connectSlice(PairList, { leagues: 'league' });

/**
 * The ring of 80 leaves (80 - 64) / 2 = 8 around the picture. Badge and stars are positioned
 * absolutely, so they don't push it off centre.
 */
const styles = StyleSheet.create({
  list: { padding: 16 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 12 },
  pair: { flexDirection: 'row', gap: 12, marginBottom: 12, padding: 16, borderRadius: 16 },
  side: { flex: 1, alignItems: 'center', gap: 8 },
  ring: { width: 80, height: 80, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  badge: {
    position: 'absolute',
    bottom: 0,
    minWidth: 24,
    height: 24,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  upperStar: { position: 'absolute', top: 0, right: 0 },
  lowerStar: { position: 'absolute', bottom: 0, left: 0 },
});
