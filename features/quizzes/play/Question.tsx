import { useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IFormUType, IQuestionUType } from '#/data/form';
import type { FormQuestion, Id, QuestionUserAnswer } from '#/data/records';
import { Skeleton, Text } from '#/ui-kit/base';
import { busyWhen } from '#/ui-kit/base/busyWhen';
import { DragScroll } from '#/ui-kit/widgets/DragScroll';
import { ChoiceAnswer } from './answers/ChoiceAnswer';
import { firstChoice, type Result } from './answers/choices';
import { OrderAnswer } from './answers/OrderAnswer';
import { ScoreAnswer } from './answers/ScoreAnswer';
import { StarAnswer } from './answers/StarAnswer';
import { TextAnswer } from './answers/TextAnswer';
import { QuestionMedia } from './media/QuestionMedia';

export interface QuestionProps extends Result {
  /** Without one, placeholders are shown. */
  question?: FormQuestion | null;
  formUType?: string;
  /** The chosen options. The parent keeps them, and decides when to send the answer. */
  activeOptionIds: readonly Id[];
  onSelectedOptionIds?: (optionIds: Id[]) => void;
  text?: string;
  onFreeTextChanged?: (text: string) => void;
  userAnswers?: readonly QuestionUserAnswer[] | null;
  hideMedia?: boolean;
  /** Nothing can be chosen yet. */
  isClosed?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

const noOptions: Id[] = [];

/** A question of any kind, with its media and the controls to answer it. */
export function Question(props: QuestionProps) {
  const { question, formUType, activeOptionIds, onSelectedOptionIds, correctOptionIds, hideMedia, isClosed } = props;
  useFirstChoice(props);
  const isDuel = formUType === IFormUType.Duello;
  // In duels and live quizzes, a question is over once the correct options are known. A duel sends no other result, so
  // all other choices were wrong.
  const isOver = (isDuel || formUType === IFormUType.RealTime) && !!correctOptionIds?.length;
  const isCorrect = isOver && (isDuel || props.isCorrect == null) ? false : props.isCorrect;
  return (
    <DragScroll
      style={[styles.frame, props.containerStyle]}
      contentContainerStyle={[styles.content, isDuel && styles.aboveMessages]}
      keyboardShouldPersistTaps="handled"
    >
      <View
        {...busyWhen(!!isClosed)}
        pointerEvents={isClosed || typeof isCorrect === 'boolean' ? 'none' : 'auto'}
        style={styles.whole}
      >
        {!hideMedia && <QuestionMedia question={question} />}
        <Text size={16} weight="600" align="center" style={styles.description}>
          {question?.Description || '-'}
        </Text>
        {question ? (
          <Answer
            {...props}
            question={question}
            chosen={activeOptionIds}
            onChoose={onSelectedOptionIds ?? noop}
            isCorrect={isCorrect}
          />
        ) : (
          <View style={styles.places}>
            {[1, 2, 3, 4].map((place) => (
              <Skeleton key={place} height={50} />
            ))}
          </View>
        )}
      </View>
    </DragScroll>
  );
}

const noop = () => undefined;

/** Some questions have an answer from the start, such as the current order. Reports it to the parent. */
function useFirstChoice({ question, activeOptionIds, onSelectedOptionIds }: QuestionProps) {
  const first = question && !activeOptionIds.length ? firstChoice(question) : noOptions;
  useEffect(() => {
    if (first.length) onSelectedOptionIds?.(first);
  }, [first, onSelectedOptionIds]);
}

interface AnswerProps extends QuestionProps {
  question: FormQuestion;
  chosen: readonly Id[];
  onChoose: (optionIds: Id[]) => void;
}

function Answer({
  question,
  chosen,
  onChoose,
  text,
  onFreeTextChanged,
  correctOptionIds,
  isCorrect,
  userAnswers,
}: AnswerProps) {
  const answer = { question, chosen, onChoose };
  switch (question.QuestionUType) {
    case IQuestionUType.Info:
      return null;
    case IQuestionUType.FreeText:
      return <TextAnswer question={question} text={text ?? ''} onChangeText={onFreeTextChanged ?? noop} />;
    case IQuestionUType.Rating:
      return question.OptionType === 'STR' ? <StarAnswer {...answer} /> : null;
    case IQuestionUType.SingleNetPromoterScore:
      return Number(question.OptionCount) >= 10 ? <ScoreAnswer {...answer} /> : null;
    case IQuestionUType.SingleChoice:
    case 'FCHO':
      return (
        <ChoiceAnswer {...answer} correctOptionIds={correctOptionIds} isCorrect={isCorrect} userAnswers={userAnswers} />
      );
    default:
      return <OrderAnswer {...answer} />;
  }
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  content: { flexGrow: 1, padding: 16 },
  whole: { flexGrow: 1 },
  /** Lets the last option scroll clear of the message button. */
  aboveMessages: { paddingBottom: 76 },
  description: { marginVertical: 16 },
  places: { gap: 10 },
});
