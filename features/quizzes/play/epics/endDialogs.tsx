/*
 * Builds the dialogs that tell the user how a quiz ended. The result of the daily question goes
 * through the screen's dialog queue and leads back to the main screen, while the summary of a
 * finished quiz opens at once and leaves the next move to its caller. Both put a small component
 * into a bottom sheet, with shared colors for right and wrong and one shared set of styles.
 */
import { StyleSheet, View } from 'react-native';
import { isSameId, type ScreenHandle } from '#/data/core';
import { IFormUType } from '#/data/form';
import type { Form, FormAnswerResult, FormQuestion } from '#/data/records';
import { Icon, Text } from '#/ui-kit/base';
import { type AlertOptions, Dialog, show } from '#/ui-kit/dialog';
import { reset } from '#/ui-kit/navigation';
import { t, type TextKey } from '#/ui-kit/texts';
import { rightColor, wrongColor } from '../answers/answerColors';
import { hasRunsLeft } from '../runRules';

/**
 * `notice` is spread last, so its values win over these defaults: a refusal that passes the icon
 * `error` doesn't get the green light of `success`.
 */
export const showInSheet = (screen: ScreenHandle, notice: AlertOptions): void =>
  screen.showAlert({ type: 'BottomSheet', icon: 'success', buttonKind: 'positiveButton', ...notice });

/** Returns "TEST TAMAMLANDI!", or the text for another kind of form. */
export function endText(form: Form | null): TextKey {
  // A null form matches no case and gets the default text, like every kind not listed here.
  switch (form?.FormUType) {
    case IFormUType.Duello:
      return 'quiz_duel_completed_upper';
    case IFormUType.RealTime:
      return 'quiz_real_completed_upper';
    case IFormUType.Survey:
      return 'quiz_survey_completed_upper';
    default:
      return 'quiz_default_completed_upper';
  }
}

/** True if the server got the answer after midnight. It then doesn't say whether the answer was correct. */
export const isTooLate = ({ IsCorrect, QuestionStatus }: FormAnswerResult) => !IsCorrect && QuestionStatus === 'EXP';

/**
 * Ends the question of the day: says whether the answer was correct, and if not, which one would have been. Without a
 * result, only says that the quiz is completed.
 */
export function showDailyResult(
  screen: ScreenHandle,
  result?: FormAnswerResult | null | void,
  question?: FormQuestion | null,
): void {
  const positiveButton = {
    text: t(result ? 'dialog_continue_upper' : 'dialog_complete_upper'),
    onPress: () => reset('Main'),
  };
  // The queue may run this later, so the sheet is opened and marked in the same callback:
  // `Dialog.current` must be the one that `show` has just opened.
  screen.queueDialog(() => {
    show({ type: 'BottomSheet', buttons: { positiveButton }, ...dailyResult(result, question) });
    // If completing the form fails, the alert must not replace the result, which is shown only once.
    Dialog.current?.keepUntilClosed();
  });
}

/**
 * The order of the checks matters. A late answer such as `{ QuestionStatus: 'EXP' }` has no
 * `IsCorrect`, and without the second check it would be presented as a wrong one.
 */
function dailyResult(result: FormAnswerResult | null | void, question?: FormQuestion | null) {
  if (!result) return { title: t('dialog_success'), text: t('quiz_daily_completed_title'), icon: 'success' };
  if (isTooLate(result)) return { title: t('dialog_info'), text: t('quiz_total_time_finished'), icon: 'info' };
  // Turns the ids of the correct options into their texts. An id without a matching option, or a
  // missing question, gives undefined, which is filtered out below. Two options "A" and "B" become
  // "A B"; with none found, the text is empty.
  const right = (result.CorrectOptions ?? []).map(
    (id) => question?.QuestionOptions?.find((option) => isSameId(option.QuestionOptionId, id))?.Description,
  );
  const content = <DailyResult isRight={result.IsCorrect === true} right={right.filter(Boolean).join(' ')} />;
  return { spokenTitle: t('daily_quiz_title'), content };
}

function DailyResult({ isRight, right }: { isRight: boolean; right: string }) {
  const color = isRight ? rightColor : wrongColor;
  return (
    <View style={styles.area}>
      <View style={styles.headline}>
        <Icon outline={isRight ? 'check-circle-outline' : 'close-circle-outline'} size={32} color={color} />
        <Text text={isRight ? 'quiz_answer_corrent' : 'quiz_answer_incorrent'} size={22} weight="700" />
      </View>
      <Text text={isRight ? 'daily_quiz_success' : 'daily_quiz_fail'} weight={isRight ? '400' : '700'} align="center" />
      {!isRight && <Text align="center">{right}</Text>}
    </View>
  );
}

const failedText = 'Testi geçmek için doğru cevaplaman gereken soru sayısına ulaşamadın.';
/**
 * Added to `failedText` only while `hasRunsLeft` says that the user can try again.
 */
const anotherChance = 'Merak etme tekrar denemek için şansın var.';

/** Shows the result of a quiz that is already over. Title and button are Turkish in both languages. */
export function showQuizSummary(form: Form, onClose: () => void): void {
  // Any other status, or a form without `Stat`, counts as not passed.
  const isPassed = form.Stat?.Status === 'CMP';
  show({
    type: 'BottomSheet',
    title: isPassed ? 'SÜPER' : 'Bilgilendirme',
    content: <Summary form={form} isPassed={isPassed} />,
    icon: isPassed ? 'success' : 'error',
    buttons: { positiveButton: { text: 'KAPAT', onPress: onClose } },
  });
}

function Summary({ form, isPassed }: { form: Form; isPassed: boolean }) {
  const right = form.Stat?.CorrectAnswer ?? 0;
  // Wrong answers are derived from those given, not from all questions: with 10 questions, 8
  // answers and 5 right ones, the figures are 10, 5 and 3, and the 2 skipped questions appear in
  // neither count. If `AnswerCount` is missing while 4 are right, the difference would be -4, so
  // it is cut off at 0. A figure without a color gets a pale border and the default text color.
  const figures = [
    { text: 'quiz_question_count', value: form.QuestionCount ?? 0, color: undefined },
    { text: 'quiz_answer_corrent_count', value: right, color: rightColor },
    {
      text: 'quiz_answer_incorrent_count',
      value: Math.max(0, (form.Stat?.AnswerCount ?? 0) - right),
      color: wrongColor,
    },
  ] as const;
  return (
    <View style={styles.area}>
      <Text weight="600" align="center">
        {isPassed ? t('quiz_success_completed') : hasRunsLeft(form) ? `${failedText} ${anotherChance}` : failedText}
      </Text>
      <View style={styles.figures}>
        {figures.map(({ text, value, color }) => (
          <View key={text} style={[styles.figure, { borderColor: color ?? '#0000001A' }]}>
            <Text text={text} size={11} align="center" />
            <Text size={20} weight="700" color={color}>
              {value}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { alignSelf: 'stretch', gap: 12, paddingHorizontal: 20, paddingVertical: 8 },
  headline: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  figures: { flexDirection: 'row', gap: 8 },
  figure: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    padding: 8,
    borderWidth: 1,
    borderRadius: 8,
  },
});
