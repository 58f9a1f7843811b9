import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IFormUType } from '#/data/form';
import type { FormQuestion, Id } from '#/data/records';
import { Question } from '../play/Question';
import { QuestionHeader } from '../play/QuestionHeader';

export interface DailyQuestionProps {
  question: FormQuestion;
  deadline?: Date | null;
  onTimeIsUp?: () => void;
  onSelected?: (optionIds: Id[]) => void;
  style?: StyleProp<ViewStyle>;
}

/** The question of the day with its clock. */
export function DailyQuestion({ question, deadline, onTimeIsUp, onSelected, style }: DailyQuestionProps) {
  const [chosen, setChosen] = useState<Id[]>([]);
  const choose = (optionIds: Id[]) => {
    setChosen(optionIds);
    onSelected?.(optionIds);
  };
  return (
    <View style={styles.frame}>
      <QuestionHeader
        formUType={IFormUType.DailyQuiz}
        deadline={deadline}
        question={question}
        onTimeIsUpQuestion={onTimeIsUp}
        onTimeIsUpForm={onTimeIsUp}
        containerStyle={styles.header}
      />
      <Question
        question={question}
        formUType={IFormUType.DailyQuiz}
        activeOptionIds={chosen}
        onSelectedOptionIds={choose}
        hideMedia
        containerStyle={style}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  // Overlaps the edge of the surrounding card.
  header: { marginTop: -48, marginBottom: 20, marginStart: 12 },
});
