import { StyleSheet, View } from 'react-native';
import type { FormQuestion } from '#/data/records';
import { Input, Text } from '#/ui-kit/base';

const defaultLength = 250;

interface Props {
  question: FormQuestion;
  text: string;
  onChangeText: (text: string) => void;
}

export function TextAnswer({ question, text, onChangeText }: Props) {
  const longest = Number(question.AnswerLength) > 0 ? Number(question.AnswerLength) : defaultLength;
  return (
    <View>
      <Input
        multiline
        numberOfLines={4}
        maxLength={longest}
        placeholderKey="quiz_option_freetext_input"
        value={text}
        onChangeText={onChangeText}
      />
      <Text size={12} color="SecondaryTextColor" align="right" style={styles.counter}>
        {`${text.length}/${longest}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ counter: { marginTop: 4 } });
