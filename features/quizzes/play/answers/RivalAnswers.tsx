/*
 * Picks the answers that belong to one option and lays them over its box, where `pointerEvents`
 * lets presses through to the option below.
 */
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import type { QuestionOption, QuestionUserAnswer } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';

interface Props {
  option: QuestionOption;
  answers?: readonly QuestionUserAnswer[] | null;
}

/** The photos of users who chose an option: the first two, and the number of the others. */
export function RivalAnswers({ option, answers }: Props) {
  // The question is compared too, so answers to another question in the list don't count. An
  // answer with several options appears on each of them.
  const all = (answers ?? []).filter(
    (answer) =>
      isSameId(answer.QuestionId, option.QuestionId) &&
      answer.OptionIds?.some((id) => isSameId(id, option.QuestionOptionId)),
  );
  // With five matches, two photos and "+3" follow.
  if (!all.length) return null;
  return (
    <View style={styles.row} pointerEvents="none">
      {all.slice(0, 2).map((answer, index) => (
        <UserImage key={index} imageUrl={answer.ImageUrl} size={24} />
      ))}
      {all.length > 2 && (
        <Text size={12} weight="600">
          +{all.length - 2}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Above the option's icon.
  row: { position: 'absolute', top: -14, right: -8, flexDirection: 'row', alignItems: 'center', gap: 4 },
});
