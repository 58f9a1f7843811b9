/*
 * Draws the winners of one group. `placesOf` delivers them in display order, and `BestPodium`
 * either sets them side by side, each picture above a gradient card, or hands a sole entry to a
 * wide layout. Both layouts share the same picture, card and value components, and the
 * introduction reuses `Winner` in a smaller size. Negative margins and absolute positions make the
 * pictures overlap their cards.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { MostValuablePartyEntry, MostValuablePartyGroup } from '#/data/records';
import { useFontScale } from '#/platform/screen';
import { Icon, ServerIcon, Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { PodiumName } from '../PodiumName';
import { placesOf } from './bestGroups';

const gold = '#EAAA08';
const colors: Partial<Record<number, string>> = { 1: gold, 2: '#CDD5DF' };
/**
 * A missing rank looks up 0, which has no color, and so ends with the same orange as rank 3 and
 * beyond.
 */
const colorOf = (rank: number | undefined) => colors[rank ?? 0] ?? '#EF6820';

/** The podium of a group. A single winner gets the full width. */
export function BestPodium({ group }: { group: MostValuablePartyGroup }) {
  // Room for two lines of name and the value. The same on each card, or a long name would raise its owner.
  const textHeight = 80 * useFontScale();
  const places = placesOf(group);
  const [only] = places;
  // The check of `only` is for the type, as an array element may be undefined. A group without
  // entries goes on to an empty row.
  if (places.length === 1 && only) return <SingleWinner entry={only} />;
  // At a font scale of 1 the winner's card is 72 + 80 = 152 high and the others 44 + 80 = 124. At
  // 1.5 they are 192 and 164: the text gets more room while the step between them stays 28.
  return (
    <View style={styles.podium}>
      {places.map((entry) => (
        <View key={entry.Party?.PartyUId ?? entry.Rank} style={styles.place}>
          <Winner entry={entry} />
          <GradientCard style={[styles.card, { height: (Number(entry.Rank) === 1 ? 72 : 44) + textHeight }]}>
            <PodiumName size={14} weight="700" color="#FFFFFF">
              {entry.Party?.Name}
            </PodiumName>
            <Value entry={entry} size={20} />
          </GradientCard>
        </View>
      ))}
    </View>
  );
}

/**
 * The card is 104 high at the bottom of a box of 120 and starts 30 from the left. The picture lies
 * over its left end, and the card's left padding of 20% moves the text away from it.
 */
function SingleWinner({ entry }: { entry: MostValuablePartyEntry }) {
  return (
    <View style={styles.alone}>
      <GradientCard style={styles.wide}>
        <Text size={20} weight="700" color="#FFFFFF" numberOfLines={1}>
          {entry.Party?.Name}
        </Text>
        <Value entry={entry} size={16} />
      </GradientCard>
      <View style={styles.aloneWinner}>
        <Winner entry={entry} />
      </View>
    </View>
  );
}

const GradientCard = ({ style, children }: Pick<React.ComponentProps<typeof View>, 'style' | 'children'>) => (
  <LinearGradient colors={['#414666', '#212432']} style={[styles.gradient, style]}>
    {children}
  </LinearGradient>
);

/** A user's picture with a crown and their rank. */
export function Winner({ entry, size = 72 }: { entry: MostValuablePartyEntry; size?: number }) {
  const color = colorOf(entry.Rank);
  // `size` is the outer width of the ring: a picture of 72 - 4 = 68 plus a border of 2 on either
  // side. The crown scales along, at a third of it.
  return (
    <View style={styles.winner}>
      <View style={[styles.ring, { borderColor: color }]}>
        <UserImage size={size - 4} imageUrl={entry.Party?.ImageUrl} />
      </View>
      <View style={styles.crown}>
        <Icon name="crown" size={size / 3} color={color} />
      </View>
      <View style={[styles.badge, { backgroundColor: color }]}>
        <Text size={14} weight="700" color="#FFFFFF">
          {entry.Rank}
        </Text>
      </View>
    </View>
  );
}

function Value({ entry: { Value: value, ScoreType }, size }: { entry: MostValuablePartyEntry; size: number }) {
  return (
    <View style={styles.value}>
      <Text size={size} weight="700" color={gold}>
        {value}
      </Text>
      <ServerIcon name={ScoreType?.Icon || 'cube'} size={15} color={gold} />
    </View>
  );
}

/**
 * Aligning the columns at the bottom is what lifts the winner, whose card is taller. The card's
 * margin of -40 pulls it up behind the picture, which `zIndex` keeps in front, and the padding of
 * 24 at the top leaves room for the crown sticking out by 14.
 */
const styles = StyleSheet.create({
  podium: { flexDirection: 'row', alignItems: 'flex-end', gap: 8, paddingTop: 24 },
  place: { flex: 1, minWidth: 0, alignItems: 'center' },
  gradient: { borderRadius: 16 },
  card: { alignSelf: 'stretch', alignItems: 'center', justifyContent: 'flex-end', marginTop: -40, padding: 8 },
  winner: { zIndex: 1, alignItems: 'center' },
  ring: { borderWidth: 2, borderRadius: 999 },
  crown: { position: 'absolute', top: -14, right: -8, transform: [{ rotate: '28deg' }] },
  badge: { minWidth: 24, height: 24, marginTop: -12, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  value: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  alone: { height: 120, justifyContent: 'flex-end' },
  wide: { height: 104, marginLeft: 30, paddingLeft: '20%', justifyContent: 'center' },
  aloneWinner: { position: 'absolute', left: 0, top: 20 },
});
