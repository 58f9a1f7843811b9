import { ScrollView, StyleSheet, View } from 'react-native';
import type { FormPrize } from '#/data/records';
import { Text } from '#/ui-kit/base';
import type { TextKey } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { FormPrizeTile } from './FormPrizeTile';

interface Props {
  /** For each right answer. */
  perQuestion: readonly FormPrize[];
  /** For taking part, or for a rank. */
  forTakingPart: readonly FormPrize[];
}

/** What a form pays, in a frame. */
export function PrizeSections({ perQuestion, forTakingPart }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.frame, { borderColor: Colors.GrayBackground }]}>
      <Section title="perQuestion" prizes={perQuestion} />
      {perQuestion.length > 0 && forTakingPart.length > 0 && (
        <View style={[styles.line, { backgroundColor: Colors.GrayBackground }]} />
      )}
      <Section title="participation_reward" prizes={forTakingPart} />
    </View>
  );
}

function Section({ title, prizes }: { title: TextKey; prizes: readonly FormPrize[] }) {
  if (!prizes.length) return null;
  return (
    <>
      <Text text={title} align="center" />
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
        {prizes.map((prize, index) => (
          <FormPrizeTile key={`${prize.FormPrizeId}_${index}`} prize={prize} />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 10 },
  line: { height: 1 },
  tiles: { flexGrow: 1, justifyContent: 'center', gap: 12 },
});
