import { ScrollView, StyleSheet, View } from 'react-native';
import type { FormPrize } from '#/data/records';
import { Text } from '#/ui-kit/base';
import type { TextKey } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { FormPrizeTile } from './FormPrizeTile';

interface Props {
  /** Paid for each correct answer. */
  perQuestion: readonly FormPrize[];
  /** Paid for taking part, or for a rank. */
  forTakingPart: readonly FormPrize[];
  /** For a screen that only shows prizes. */
  isLarge?: boolean;
}

/** The prizes of a form, in a frame. */
export function PrizeSections({ perQuestion, forTakingPart, isLarge }: Props) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.frame, { borderColor: Colors.GrayBackground }]}>
      <Section title="perQuestion" prizes={perQuestion} isLarge={isLarge} />
      {perQuestion.length > 0 && forTakingPart.length > 0 && (
        <View style={[styles.line, { backgroundColor: Colors.GrayBackground }]} />
      )}
      <Section title="participation_reward" prizes={forTakingPart} isLarge={isLarge} isColumn={isLarge} />
    </View>
  );
}

interface SectionProps {
  title: TextKey;
  prizes: readonly FormPrize[];
  isLarge?: boolean;
  isColumn?: boolean;
}

function Section({ title, prizes, isLarge, isColumn }: SectionProps) {
  if (!prizes.length) return null;
  const tiles = prizes.map((prize, index) => (
    <FormPrizeTile key={`${prize.FormPrizeId}_${index}`} prize={prize} isLarge={isLarge} />
  ));
  return (
    <>
      <Text text={title} align="center" />
      {isColumn ? (
        <View style={styles.column}>{tiles}</View>
      ) : (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
          {tiles}
        </ScrollView>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 10 },
  line: { height: 1 },
  tiles: { flexGrow: 1, justifyContent: 'center', gap: 12 },
  column: { alignItems: 'center', gap: 12 },
});
