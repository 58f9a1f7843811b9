import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IFormUType } from '#/data/form';
import type { FormQuestion } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { Icon, Text } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { rightColor, wrongColor } from './answers/answerColors';
import { isTimeUp } from './runRules';
import { clockText, useCountdown } from './useCountdown';

export interface QuestionHeaderProps {
  formUType?: string;
  /** When the question's time ends. If it never had a limit, there is no clock. */
  deadline?: Date | null;
  formDeadline?: Date | null;
  /** Stops the clock: the question is answered, or an answer or a lifeline is being sent. */
  isStopped?: boolean;
  question?: FormQuestion | null;
  activeIndex?: number;
  /** The number of questions. Without it, neither the number nor the progress strip appears. */
  count?: number;
  /** The number of questions is unknown. */
  isOpenEnded?: boolean;
  correctIndexes?: readonly number[];
  wrongIndexes?: readonly number[];
  /** Seconds left for the rival to come back. */
  rivalTimer?: number | null;
  /** The user's own connection is interrupted. */
  isLineSilent?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Called when the question's time is up and the form goes on. */
  onTimeIsUpQuestion?: () => void;
  /** Called when the time for the form or for its last question is up. */
  onTimeIsUpForm?: () => void;
}

const kindsWithoutAlert: readonly (string | undefined)[] = [IFormUType.Duello, IFormUType.RealTime, IFormUType.Survey];

/** Shows the time left, the number of the question, and the results of earlier ones. */
export function QuestionHeader(props: QuestionHeaderProps) {
  const {
    formUType,
    deadline,
    formDeadline,
    isStopped = false,
    question,
    activeIndex = 0,
    count,
    isOpenEnded,
    rivalTimer,
    isLineSilent,
  } = props;
  const { hasOwnQuestionIcons } = useTenant();
  const isRivalMissing = rivalTimer !== null && rivalTimer !== undefined;
  const connectionText = isLineSilent ? t('duel_line_silent') : isRivalMissing && `Rakip bekleniyor... ${rivalTimer}sn`;

  const handleTimeUp = () => {
    const goesOn = !question?.IsLastQuestion || (!!formDeadline && formDeadline.getTime() > serverNow());
    const finish = () => (goesOn ? props.onTimeIsUpQuestion : props.onTimeIsUpForm)?.();
    if (formUType === IFormUType.Duello && !goesOn) finish();
    if (kindsWithoutAlert.includes(formUType)) return;
    // The time for the whole quiz is up, too, and the alert of `FormTimer` says so.
    if (formUType === IFormUType.Quiz && isTimeUp(formDeadline)) return;
    const subject = t(goesOn ? 'dialog_header_this_question' : 'dialog_header_this_form');
    const hasNextQuestion = goesOn && question?.Duration && !question.IsLastQuestion;
    const button = t(hasNextQuestion ? 'dialog_next_question' : 'dialog_finish');
    // Don't queue it: the quiz can't go on before the user has seen this, so it even replaces an open confirmation.
    show({
      title: t('dialog_warning'),
      text: `${subject} ${t('dialog_header_time_expired_title')}`,
      icon: 'warning',
      buttons: { positiveButton: { text: button, onPress: finish } },
    });
  };

  return (
    <View style={props.containerStyle}>
      {(!!connectionText || formUType === IFormUType.Duello || formUType === IFormUType.RealTime) && (
        <View style={styles.missing}>
          {!!connectionText && (
            <Text size={14} weight="600" align="center">
              {connectionText}
            </Text>
          )}
        </View>
      )}
      {formUType !== IFormUType.Survey && (
        <View style={styles.row}>
          <View style={styles.pair}>
            <Clock key={question?.QuestionId} deadline={deadline} isStopped={isStopped} onTimeUp={handleTimeUp} />
          </View>
          {count !== undefined && (
            <View style={styles.pair}>
              <Icon
                outline={hasOwnQuestionIcons ? 'chat-question-outline' : 'help-circle-outline'}
                size={18}
                color="PrimaryColor"
              />
              <Text size="HeaderSize" weight="700">
                {activeIndex + 1}
                {!isOpenEnded && <Text size="TextSize" weight="600" color="SecondaryTextColor">{`/${count}`}</Text>}
              </Text>
            </View>
          )}
        </View>
      )}
      {count !== undefined && (
        <Strip
          count={count}
          activeIndex={activeIndex}
          correctIndexes={props.correctIndexes}
          wrongIndexes={props.wrongIndexes}
        />
      )}
    </View>
  );
}

interface ClockProps {
  deadline?: Date | null;
  isStopped: boolean;
  onTimeUp: () => void;
}

/** A component of its own, so that only the clock renders every second. */
function Clock({ deadline, isStopped, onTimeUp }: ClockProps) {
  const { hasOwnQuestionIcons } = useTenant();
  const [text, setText] = useState(() => deadline && clockText(Math.max(0, deadline.getTime() - serverNow())));
  useCountdown(deadline, isStopped, { onTick: (left) => setText(clockText(left)), onTimeUp });
  if (!text) return null;
  return (
    <>
      <Icon outline={hasOwnQuestionIcons ? 'timer-outline' : 'clock-outline'} size={18} color="PrimaryColor" />
      <Text size="HeaderSize" weight="700" role="timer" style={styles.clock}>
        {text}
      </Text>
    </>
  );
}

type StripProps = Required<Pick<QuestionHeaderProps, 'count' | 'activeIndex'>> &
  Pick<QuestionHeaderProps, 'correctIndexes' | 'wrongIndexes'>;

const Strip = memo(function Strip({ count, activeIndex, correctIndexes, wrongIndexes }: StripProps) {
  const { Colors } = useTheme();
  const colorOf = (index: number) => {
    if (correctIndexes?.includes(index)) return rightColor;
    if (wrongIndexes?.includes(index)) return wrongColor;
    return index <= activeIndex ? Colors.PrimaryDarkColor : `${Colors.SoftGray}50`;
  };
  return (
    <View style={[styles.strip, count > 30 && styles.dense]}>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.segment, { backgroundColor: colorOf(index) }]} />
      ))}
    </View>
  );
});

const styles = StyleSheet.create({
  // Reserves space for the message, so that the options don't move under the user's finger.
  missing: { minHeight: 21, marginTop: -10 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 28 },
  pair: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // Keeps the text from moving when digits change.
  clock: { fontVariant: ['tabular-nums'] },
  strip: { flexDirection: 'row', gap: 4, marginTop: 12 },
  dense: { gap: 1 },
  segment: { flex: 1, height: 4, borderRadius: 2 },
});
