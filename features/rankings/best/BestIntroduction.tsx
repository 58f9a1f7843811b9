/*
 * Leads through the winners page by page before the table appears. `index` is the only state of
 * that walk: the button raises it up to the last page and then calls `onEnd`, which the skip link
 * does at once. Each card starts its own fade and slide when it mounts, so a new page plays them
 * again.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, ScrollView, StyleSheet, View } from 'react-native';
import type { MostValuablePartyGroup } from '#/data/records';
import { Button, supportsNativeDriver, Icon, Text, Touchable } from '#/ui-kit/base';
import { monthOf, pagesOf, winnerOf } from './bestGroups';
import { Winner } from './BestPodium';
import { useGroupColors } from './groupColors';

interface Props {
  groups: readonly MostValuablePartyGroup[];
  /**
   * The component does not hide itself; the parent has to stop rendering it after this call.
   */
  onEnd: () => void;
}

/** Presents the winners, three groups at a time. */
export function BestIntroduction({ groups, onEnd }: Props) {
  const [index, setIndex] = useState(0);
  // Four groups make pages of 3 and 1: the first shows "1/2" and "İleri", the second "2/2" and
  // "Tamam".
  const pages = pagesOf(groups);
  // With no groups this is 0 >= -1, so the button ends the introduction right away.
  const isLast = index >= pages.length - 1;
  // The key of a card contains the page's `index`. With `place` alone, React would keep the cards
  // of the previous page, whose animations have already run.
  return (
    <>
      <Touchable hitSlop={10} onPress={onEnd} style={styles.skip}>
        <Text color="#FFFFFF" style={styles.underlined}>
          Atla
        </Text>
      </Touchable>
      <Text size={28} weight="700" align="center" color="#FFFFFF">
        {`${monthOf(groups)} Ayı Enleri`}
      </Text>
      <ScrollView style={styles.cards} contentContainerStyle={styles.content}>
        {pages[index]?.map((group, place) => (
          <WinnerCard key={`${index}_${place}`} group={group} place={place} />
        ))}
      </ScrollView>
      <Text align="center" color="#FFFFFF" size={24}>
        <Text size={32}>{index + 1}</Text>
        {`/${pages.length}`}
      </Text>
      <Button
        title={isLast ? 'Tamam' : 'İleri'}
        onPress={() => (isLast ? onEnd() : setIndex(index + 1))}
        style={styles.button}
      />
    </>
  );
}

function WinnerCard({ group, place }: { group: MostValuablePartyGroup; place: number }) {
  // Pages hold three groups, so a group gets the same color here as in the table, where its
  // overall index is taken modulo 3.
  const color = useGroupColors()[place % 3];
  // State keeps one `Animated.Value` for the life of the card. A new one in each render would
  // throw the animation back to its start.
  const [opacity] = useState(() => new Animated.Value(0));
  const [shift] = useState(() => new Animated.Value(-10));
  useEffect(() => {
    // Later cards take longer: the fade lasts 600, 1200 and 1800 ms for the places 0, 1 and 2, the
    // slide 400, 800 and 1200 ms.
    const to = (value: Animated.Value, toValue: number, ms: number) =>
      Animated.timing(value, {
        toValue,
        duration: ms * (place + 1),
        easing: Easing.circle,
        useNativeDriver: supportsNativeDriver,
      });
    const run = Animated.parallel([to(opacity, 1, 600), to(shift, 0, 400)]);
    run.start();
    return () => run.stop();
  }, [opacity, shift, place]);

  const winner = winnerOf(group);
  // Must stay below the hooks, which have to run in every render. A group without a rank 1 leaves
  // no card, but still takes its place on the page.
  if (!winner) return null;
  return (
    <Animated.View style={[styles.card, { borderColor: color, opacity, transform: [{ translateY: shift }] }]}>
      <View style={styles.corner} aria-hidden>
        <Icon name="crown" size={48} color="#EAAA0866" />
      </View>
      <View style={styles.row}>
        <View style={[styles.bar, { backgroundColor: color }]} />
        <Text size={16} color="#FFFFFF" style={styles.words}>
          {group.Group}
        </Text>
      </View>
      <View style={styles.row}>
        <Winner entry={winner} size={52} />
        <Text size={16} weight="600" color="#FFFFFF" style={styles.words}>
          {winner.Party?.Name}
        </Text>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  skip: { alignSelf: 'flex-end' },
  underlined: { textDecorationLine: 'underline' },
  cards: { flex: 1, marginVertical: 16 },
  content: { gap: 16 },
  card: { gap: 20, padding: 12, borderWidth: 1, borderRadius: 16, overflow: 'hidden' },
  corner: { position: 'absolute', right: 8, bottom: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bar: { width: 6, height: 20 },
  words: { flex: 1 },
  button: { marginVertical: 16 },
});
