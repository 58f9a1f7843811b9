/*
 * Shows a form before it is played: the top ranks with the user's own place, the facts, prizes and
 * dates, the rule for passing, and one button below the scrolling part. The data comes in through
 * props, and the parts ask startRules what to show: ownPlace for the ranking, remainingText for
 * the time left, theoryOf for the target and stationAction for the button. A press either calls
 * back to the owner, to join or continue, or opens the quiz itself after a short delay. Action
 * holds that delay and cancels it when the sheet leaves sight.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Form, LeaderboardEntry } from '#/data/records';
import { FormPrizeTile } from '#/features/quizzes/prizes/FormPrizeTile';
import { bestRows } from '#/features/quizzes/results/rankingRules';
import { durationText } from '#/features/quizzes/start/startRules';
import { QuizLeaderboard } from '#/features/rankings/QuizLeaderboard';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { dateText, t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { useTimer } from '#/ui-kit/useTimer';
import { OwnPlace } from './OwnPlace';
import { ownPlace, remainingText, type StationAction, stationAction, theoryOf } from './startRules';

/**
 * Everything except the form and the ranking is handed on to Action untouched.
 */
export interface QuizStartInfoProps {
  /**
   * While this is null, the question count is a dash, prizes and theory are left out, and the
   * button offers to join but is disabled unless isBusy is set.
   */
  formDetail: Form | null;
  /**
   * Null and an empty list both leave out the whole ranking block, including the link to the full
   * ranking.
   */
  leaderboard: readonly LeaderboardEntry[] | null;
  /** A press on the button is still being handled. */
  isBusy: boolean;
  /** False as soon as the sheet starts to close. */
  isInSight: boolean;
  /**
   * Called for 'join' as well as for 'again', so it must also handle a user who has already
   * played.
   */
  onJoinForm: (form: Form) => unknown;
  /**
   * Called when the runs are over and the user, who has joined, cannot run again.
   */
  onContinue: () => void;
}

/** The form of a mission: top ranks, rules and prizes, and a button for the next step. */
export function QuizStartInfo({ formDetail: form, leaderboard, ...actions }: QuizStartInfoProps) {
  // Used as a minimum height: short content still fills an area as high as the screen is wide.
  const { width } = useScreenSize();
  // The result is not needed. PrizesAndTime calls t through remainingText while rendering, so its
  // words change language only when a render runs again.
  useLanguage();
  // Worked out here as well as in OwnPlace, because the list has to know which row the card
  // already shows. Both calls get the same arguments and so agree. For a pill, nothing is passed
  // as shownElsewhere.
  const place = ownPlace(form, leaderboard);
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={[styles.content, { minHeight: width }]}>
        {!!leaderboard?.length && (
          <View>
            <QuizLeaderboard
              leaderboard={bestRows(leaderboard)}
              maxCount={3}
              shownElsewhere={place?.isCard ? place.row : undefined}
              showRanked
              bigPreview={false}
              defaultProps={shortList}
              containerStyle={asHighAsItsRows}
            />
            <OwnPlace form={form} leaderboard={leaderboard} />
          </View>
        )}
        <View>
          <View style={styles.columns}>
            <Fact text="quiz_question_count">{form?.QuestionCount ?? '-'}</Fact>
            <Fact text="quiz_form_duration">{durationText(form?.CompletionDuration)}</Fact>
          </View>
          {form && <PrizesAndTime form={form} />}
        </View>
        {!!form?.Specification && <Hint>{form.Specification}</Hint>}
        <Theory form={form} />
      </ScrollView>
      <Action form={form} {...actions} />
    </View>
  );
}

// The screen scrolls as a whole, so the list must be as high as its rows.
const asHighAsItsRows = { flexGrow: 0, flexShrink: 0, flexBasis: 'auto' } as const;
/**
 * Kept outside the component so that each render passes the same object. The list doesn't scroll
 * by itself because the ScrollView around it moves its rows.
 */
const shortList = { listProps: { scrollEnabled: false }, containerStyle: asHighAsItsRows };

/**
 * `accessible` joins the label and the value into one element, so a screen reader announces them
 * together.
 */
function Fact({ text, children }: { text: TextKey; children: ReactNode }) {
  return (
    <View accessible style={styles.fact}>
      <Text text={text} size="SmallSize" color="SecondaryTextColor" align="center" />
      <Text weight="700" align="center">
        {children}
      </Text>
    </View>
  );
}

/**
 * With prizes, the dates stand in a column beside the tiles; without, they share a single line
 * with the time left, and the link to the QuizInfo screen is left out.
 */
function PrizesAndTime({ form }: { form: Form }) {
  const { Colors } = useTheme();
  // 'PPC' prizes are skipped because OwnPlace shows them next to a rank. A form that has only
  // those counts as one without prizes.
  const prizes = (form.FormPrizes ?? []).filter(({ PrizeMechanism }) => PrizeMechanism !== 'PPC');
  const dates = [form.BeginTime, form.EndTime].map((time) => dateText(time, 'DD/MM/YY'));
  // An empty date text is dropped before joining, so a lone begin or end stands without a dash.
  const period = dates.filter(Boolean).join('-');
  const timeLeft = remainingText(form.EndTime);
  // The text is empty for a form without an end. `!!` turns that into false, since React Native
  // doesn't accept a bare string as a child of a View. After the end the text is "0 minutes", not
  // empty, so the line stays.
  const remaining = !!timeLeft && (
    <View style={styles.remaining}>
      <Icon outline="timer-sand" size={16} color="AccentColor" />
      <Text size="SmallSize">{timeLeft}</Text>
    </View>
  );
  const frame = [styles.frame, { borderColor: Colors.GrayBackground }];
  if (!prizes.length) {
    return (
      <View style={[frame, styles.line]}>
        <Text size="SmallSize">{period}</Text>
        {remaining}
      </View>
    );
  }
  return (
    <View style={frame}>
      <View style={styles.line}>
        <Text text="missions_tab_prizes" weight="700" />
        <Touchable
          aria-label={t('navigation_quiz_info')}
          eventName="QuizInfo"
          hitSlop={12}
          onPress={() => navigate('QuizInfo', { formInfo: form })}
        >
          <Text text="real_time_detail" color="PrimaryColor" style={styles.underlined} />
        </Touchable>
      </View>
      <View style={styles.line}>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
          {prizes.map((prize, index) => (
            <FormPrizeTile key={`${prize.FormPrizeId}_${index}`} prize={prize} isPlain />
          ))}
        </ScrollView>
        <View style={styles.time}>
          <Text size="SmallSize">{period}</Text>
          {remaining}
        </View>
      </View>
    </View>
  );
}

/**
 * The lamp is 40 high and starts 20 above the box, so half of it sticks out. The top margin of 20
 * makes room for that half, and the top padding of 26 keeps the title 6 below the other half.
 */
function Hint({ children }: { children: string }) {
  const { Colors, Elevation } = useTheme();
  const background = { backgroundColor: Colors.DefaultBackground };
  return (
    <View style={[styles.hint, Elevation.Level2, background]}>
      <View style={[styles.lamp, Elevation.Level2, background]}>
        <Icon outline="lightbulb-on-outline" size={22} color="AccentColor" />
      </View>
      <Text text="quiz_form_info_title" weight="700" align="center" numberOfLines={1} />
      <Text align="center">{children}</Text>
    </View>
  );
}

function Theory({ form }: { form: Form | null }) {
  const { Colors, Elevation } = useTheme();
  const theory = theoryOf(form);
  // A target of 0 counts as no rule, just like a missing one.
  if (!theory) return null;
  // result.value counts answers even if the target is in points or time: 7 correct answers may
  // stand beside a target of 100 points. Compare them through isMet, not by their numbers. Before
  // the first run result is null, and the target takes the full width.
  const { target, unit, description, result } = theory;
  return (
    <View style={[styles.theory, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      {result && (
        <View style={styles.half}>
          <Icon
            outline={result.isMet ? 'check-circle-outline' : 'close-circle-outline'}
            size={36}
            color={result.isMet ? '#0CC688' : '#FF9393'}
          />
          <View style={styles.words}>
            <Text text="quiz_form_stat_value" size="SmallSize" color="SecondaryTextColor" />
            <Text weight="700">
              {result.value} <Text text={result.label} />
            </Text>
          </View>
        </View>
      )}
      <View style={styles.half}>
        <View style={[styles.target, { borderColor: Colors.PrimaryColor }]}>
          <Text weight="700">{target}</Text>
          {unit && <Text text={unit} size="MinSize" />}
        </View>
        {description && <Text text={description} size="SmallSize" style={styles.words} />}
      </View>
    </View>
  );
}

/**
 * The Record type makes a new StationAction a compile error until it has a caption here.
 */
const captions: Record<StationAction, TextKey> = {
  join: 'quiz_form_join_button',
  start: 'quiz_form_start_button',
  again: 'quiz_join_again_button',
  continue: 'quiz_continue_journey_upper',
};

/**
 * The wait between a press on "start" and the opening of the quiz. The button looks busy
 * meanwhile, and closing the sheet cancels it.
 */
const startMs = 500;
// Half a second, and what may be left of the sheet's way up when the button is rendered.
const readingMs = 700;

type ActionProps = Pick<QuizStartInfoProps, 'isBusy' | 'isInSight' | 'onJoinForm' | 'onContinue'> & {
  form: Form | null;
};

function Action({ form, isBusy, isInSight, onJoinForm, onContinue }: ActionProps) {
  // True from the press until just before the quiz opens; joining is reported by the owner through
  // isBusy instead.
  const [isStarting, setStarting] = useState(false);
  const timer = useTimer();
  // Without this, a user who closes the sheet within half a second of pressing would still be
  // taken to the quiz.
  useEffect(() => {
    if (!isInSight) timer.stop();
  }, [isInSight, timer]);

  const action = stationAction(form);
  // Until this is true the button ignores touches, though it looks normal. The hook must run
  // before the return below, so a null action is passed as the text "null".
  const isRead = useIsShownLongEnough(String(action), readingMs);
  if (!action) return null;
  const start = () => {
    setStarting(true);
    // The busy state ends before navigating, so the button is ready again if the user comes back
    // to this sheet.
    timer.start(() => {
      setStarting(false);
      if (form) navigate('Quiz', { formDetail: form });
    }, startMs);
  };
  // Only 'start' is handled here, by way of the timer. 'join' and 'again' both go to onJoinForm,
  // and its result is returned to the Button.
  const press = () => {
    if (!form) return undefined;
    if (action === 'start') return start();
    return action === 'continue' ? onContinue() : onJoinForm(form);
  };
  return (
    <Button
      text={captions[action]}
      eventName={`journey_${action}`}
      eventParams={{ formId: form?.FormId, formUType: form?.FormUType }}
      disabled={!form && !isBusy}
      isBusy={isBusy || isStarting}
      onPress={press}
      pointerEvents={isRead ? 'auto' : 'none'}
      style={styles.button}
    />
  );
}

/**
 * Circles have a radius of half their side: 20 for the lamp of 40, 28 for the target of 56.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, minHeight: 0 },
  content: { gap: 16, paddingTop: 8, paddingBottom: 16, paddingHorizontal: 16 },
  columns: { flexDirection: 'row', gap: 12, paddingBottom: 12 },
  fact: { flex: 1, gap: 4 },
  frame: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  underlined: { textDecorationLine: 'underline' },
  tiles: { gap: 8 },
  time: { flexShrink: 0, alignItems: 'flex-end', gap: 4 },
  remaining: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  hint: { marginTop: 20, padding: 16, paddingTop: 26, borderRadius: 12, gap: 4 },
  lamp: {
    position: 'absolute',
    top: -20,
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  theory: { flexDirection: 'row', gap: 12, padding: 12, borderRadius: 12 },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  words: { flex: 1 },
  target: { width: 56, height: 56, borderRadius: 28, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  button: { marginHorizontal: 16, marginVertical: 12 },
});
