/*
 * Draws the options of a question as boxes and reports each accepted press as a new list of option
 * ids. It keeps no state, so a press shows only after the parent passes the new `chosen` back. For
 * each option, `markOf` combines that choice with the result, and the mark decides both the look
 * of its `OptionBox` and whether it can still be pressed.
 */
import { StyleSheet, View } from 'react-native';
import type { QuestionUserAnswer } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import type { AnswerProps } from './AnswerProps';
import { choose, chosenPositions, holds, markOf, type Result } from './choices';
import { OptionBox } from './OptionBox';
import { RivalAnswers } from './RivalAnswers';

/**
 * The fields of `Result` aren't named below: the rest parameter collects them for `markOf`. A new
 * prop must be destructured, or it ends up in `result` too.
 */
interface Props extends AnswerProps, Result {
  userAnswers?: readonly QuestionUserAnswer[] | null;
}

/** Single or multiple choice. */
export function ChoiceAnswer({ question, chosen, onChoose, userAnswers, ...result }: Props) {
  const { Colors } = useTheme();
  const options = question.QuestionOptions ?? [];
  // Some servers send 0 or 1, and a 0 would be shown as text.
  const isMultiple = !!question.IsMultiple;
  // Two options of this type share one row at half width each, without the summary. With three,
  // they fall back to the list.
  const isPair = question.OptionType === 'PLR' && options.length === 2;
  return (
    <>
      {isMultiple && !isPair && (
        <View style={[styles.summary, { backgroundColor: Colors.LightGray }]}>
          <Text size={14} weight="600" color="SecondaryTextColor" align="center">
            {chosenPositions(question, chosen) || 'Seçimler'}
          </Text>
        </View>
      )}
      <View role={isMultiple ? 'group' : 'radiogroup'} style={isPair ? styles.pair : styles.list}>
        {options.map((option, index) => {
          const mark = markOf(option.QuestionOptionId, chosen, result);
          return (
            <OptionBox
              key={option.QuestionOptionId}
              text={option.Description}
              mark={mark}
              isChosen={holds(chosen, option.QuestionOptionId)}
              isMultiple={isMultiple}
              position={isMultiple ? index + 1 : undefined}
              onPress={() => {
                // Pressing the chosen option again would send the same answer twice.
                if (mark !== 'chosen' || isMultiple) {
                  // Multiple choice gets here even for a chosen option, so `choose` also handles a
                  // second press.
                  onChoose(choose(question, chosen, option.QuestionOptionId));
                }
              }}
              style={isPair && styles.half}
            >
              <RivalAnswers option={option} answers={userAnswers} />
            </OptionBox>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  summary: { borderRadius: 8, padding: 10, marginBottom: 14 },
  list: { gap: 12 },
  pair: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
});
