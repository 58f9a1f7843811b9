/*
 * Draws the podium of a quiz, optionally on a colored band. `podiumOrder` assigns the places, and
 * each one becomes a `QuizPodiumCard`, which `QuizLeaderboard` also uses by itself within its
 * list. The card therefore lays itself out without relying on the podium around it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { readableOn, useTheme } from '#/ui-kit/theme';
import { nameOfParty } from './arrangeRows';
import type { PartyPictures } from './PartyCard';
import { podiumOrder } from './Podium';
import { PodiumName } from './PodiumName';

type Place = 1 | 2 | 3;

/**
 * `QuizPodium` spreads these onto its cards unchanged, so both components share one set of
 * options.
 */
interface CardProps extends PartyPictures {
  /**
   * Without it the cards are disabled and have no button role.
   */
  onPress?: (row: LeaderboardEntry) => void;
  /** The color behind the cards, if it isn't the screen's. */
  background?: string;
  /**
   * If omitted, the card ends with the name.
   */
  renderValues?: (row: LeaderboardEntry) => ReactNode;
}

/** The first three of a quiz, with the winner in the middle. */
export function QuizPodium({ rows, ...card }: CardProps & { rows: readonly LeaderboardEntry[] }) {
  const { background } = card;
  // The band is rendered first so that it lies behind the cards. It is positioned absolutely and
  // thus takes no room in the row.
  return (
    <View style={[styles.podium, !!background && styles.raised]}>
      {!!background && <View style={[styles.band, { backgroundColor: background }]} />}
      {podiumOrder(rows).map(({ row, place }) => (
        <QuizPodiumCard key={place} row={row} place={place} {...card} />
      ))}
    </View>
  );
}

export function QuizPodiumCard(props: CardProps & { row: LeaderboardEntry; place: Place }) {
  const { row, place, background, onPress, renderValues } = props;
  const { Colors } = useTheme();
  // `Rank` is displayed as the entry has it, while `place` selects size and color. A second row
  // with rank 1 would stand at place 2 and still show 1.
  const { Party, Rank } = row;
  const isFirst = place === 1;
  // Without a party this is false, so the user's default picture is used.
  const isTeam = !!Party && Party.PartyUType !== 'USR';
  // One color per place, used for the ring and for the disc behind the rank. The rank's text color
  // is derived from it to stay legible.
  const ring = { 1: Colors.AccentColor, 2: Colors.SecondaryColor, 3: Colors.PrimaryColor }[place];
  // The crown's box is rendered for all places, because its height of 32 is part of the alignment
  // of the pictures.
  return (
    <Touchable
      role={onPress ? 'button' : 'none'}
      disabled={!onPress}
      onPress={() => onPress?.(row)}
      style={[styles.card, !isFirst && styles.lower]}
    >
      <View style={styles.crown}>{isFirst && <Icon name="crown" size={26} color="#F5B82E" />}</View>
      <View style={[styles.ring, { borderColor: ring }]}>
        <UserImage
          size={isFirst ? 90 : 70}
          imageUrl={Party?.ImageUrl}
          defaultImageUri={isTeam ? props.defaultGroupImageUri : props.defaultImageUri}
          isGrup={isTeam}
        />
      </View>
      <View style={styles.rank}>
        <View style={[styles.disc, { backgroundColor: ring }]} />
        <Text size="SmallSize" weight="700" style={{ color: readableOn(ring, Colors.PrimaryInvertedColor) }}>
          {Rank}
        </Text>
      </View>
      <PodiumName
        size="SmallSize"
        style={[styles.name, !!background && { color: readableOn(background, Colors.PrimaryInvertedColor) }]}
      >
        {nameOfParty(row)}
      </PodiumName>
      {renderValues?.(row)}
    </Touchable>
  );
}

/**
 * The rings end at the same height although their sizes differ: 32 + 90 + 6 of border is 128 for
 * the winner, and 20 + 32 + 70 + 6 is 128 for the others. Change these numbers together. The
 * rank's margin of -13 is half its height, which centers it on the ring's lower edge, and the
 * disc's radius of 11 fits the 22 left inside the border.
 */
const styles = StyleSheet.create({
  podium: { flexDirection: 'row', paddingHorizontal: 8, paddingBottom: 16 },
  raised: { marginBottom: 10 },
  band: { position: 'absolute', inset: 0, borderBottomLeftRadius: 32, borderBottomRightRadius: 32 },
  card: { flex: 1, minWidth: 0, alignItems: 'center', paddingHorizontal: 2 },
  lower: { marginTop: 20 },
  crown: { height: 32, justifyContent: 'flex-end' },
  ring: { borderWidth: 3, borderRadius: 999 },
  rank: {
    minWidth: 26,
    height: 26,
    borderRadius: 13,
    // Sets the disc apart from a background of the same color.
    borderWidth: 2,
    borderColor: '#FFFFFF',
    // Opaque, because some tenants' colors are translucent and would let the picture show through.
    backgroundColor: '#FFFFFF',
    marginTop: -13,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disc: { position: 'absolute', inset: 0, borderRadius: 11 },
  name: { marginTop: 2 },
});
