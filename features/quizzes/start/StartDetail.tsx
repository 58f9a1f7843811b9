/*
 * Shows a form before or after a run: picture, rules, chances left, prizes, terms and the buttons
 * for the next step. Until the details arrive, the name and picture come from what the previous
 * screen passed, above placeholders or a retry message. The rules in startRules decide from the
 * form's status which buttons appear, and each press either navigates or calls a handler. The
 * connected version at the end fills in the form, the busy flags and the handlers from a store
 * slice.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { hasActionStatuses, type RequestStates } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Form } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Button, Icon, Image, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showConfirm } from '#/ui-kit/dialog';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { type TextKey, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useIsShownLongEnough } from '#/ui-kit/useIsShownLongEnough';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { QuizPrizes } from '../prizes/QuizPrizes';
import { RunStatistics, StatisticRow } from '../results/RunStatistics';
import {
  canRunAgain,
  chancesLeft,
  durationText,
  isRunOver,
  passRule,
  type StartAction,
  startActions,
} from './startRules';
import { NextTestButton } from './NextTestButton';
import type { JourneyPlace } from './nextTest';
import { completeAndOpenResult, join } from './startStore';

export interface StartDetailProps {
  /**
   * Null until the details are loaded; a partial form is never enough for the rules and buttons.
   */
  formDetail: Form | null;
  /** What the previous screen knows of the form, shown while the rest is loading. */
  formInfo?: Partial<Form>;
  /** Set if the form is one of several in a mission. */
  place?: JourneyPlace;
  /**
   * True while a join request is running, whether it came from the first join or from another run.
   */
  isJoining: boolean;
  isCompleting: boolean;
  onJoinForm: (form: Form) => unknown;
  onComplete: (form: Form) => unknown;
}

/** A form with its rules and prizes, and buttons for what the user can do next. */
export function StartDetail({ formDetail, formInfo, ...actions }: StartDetailProps) {
  const { width } = useScreenSize();
  const retry = useErrorRetry();
  useLanguage();
  // The loaded form wins as a whole; the two aren't merged field by field.
  const known = formDetail ?? formInfo;
  // True for a joined form whose run is over with no further one allowed. With 3 runs allowed,
  // status CMP after run 3 gives true and after run 1 false. Status FIN gives true after any run,
  // since it rules out another one. The statistics are then shown on this page.
  const isOutOfRuns = formDetail?.IsJoin && isRunOver(formDetail) && !canRunAgain(formDetail);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text size="HeaderSize" weight="700" align="center">
        {known?.Name ?? '-'}
      </Text>
      <Image source={known?.ImageUrl} mode="mobile" style={[styles.picture, { height: width * 0.4 }]} />
      {formDetail ? (
        <>
          <Rules form={formDetail} />
          <Chances form={formDetail} />
          <QuizPrizes formDetail={formDetail} />
          {isOutOfRuns && <RunStatistics form={formDetail} />}
          {!!formDetail.Specification && <Terms>{formDetail.Specification}</Terms>}
          <Actions form={formDetail} {...actions} />
        </>
      ) : retry ? (
        <LoadFailure onRetry={retry} />
      ) : (
        <>
          <Skeleton height={72} radius={12} />
          <Skeleton height={48} radius={12} />
          <Skeleton height={120} radius={12} />
          <Skeleton height={48} radius={8} />
        </>
      )}
    </ScrollView>
  );
}

function Rules({ form }: { form: Form }) {
  const { Colors } = useTheme();
  // Null if the value to reach isn't above 0, which hides the whole upper part of the frame,
  // including the value.
  const rule = passRule(form);
  // Empty for a missing or zero duration. The dividing line is left out with it, and the question
  // count takes the full width.
  const duration = durationText(form.CompletionDuration);
  return (
    <View style={[styles.frame, { borderColor: Colors.GrayBackground }]}>
      {rule !== null && (
        <View style={[styles.rule, { borderBottomColor: Colors.GrayBackground }]}>
          <Icon outline="information-outline" size={20} color="PrimaryColor" />
          <Text align="center" style={styles.ruleText}>
            {rule}
          </Text>
          <Text size="HeaderSize" weight="700">
            {form.TheoryValue}
          </Text>
        </View>
      )}
      <View style={styles.halves}>
        {!!duration && (
          <>
            <Fact text="quiz_form_duration" value={duration} />
            <View style={[styles.line, { backgroundColor: Colors.GrayBackground }]} />
          </>
        )}
        <Fact text="quiz_question_count" value={form.QuestionCount ?? '-'} />
      </View>
    </View>
  );
}

/**
 * Being accessible as a whole, the label and its value are read out together by a screen reader
 * instead of as two separate texts.
 */
function Fact({ text, value }: { text: TextKey; value: string | number }) {
  return (
    <View accessible style={styles.fact}>
      <Text text={text} size="SmallSize" color="SecondaryTextColor" align="center" />
      <Text weight="700" align="center">
        {value}
      </Text>
    </View>
  );
}

/**
 * Also used if the number allowed is unknown, because chancesLeft returns "-" for both cases.
 */
const noneLeftColor = '#51525C';
const someLeftColor = '#F04438';

/**
 * Each row has its own condition, and the frame disappears if neither applies, so no empty border
 * remains. A survey without lifelines shows nothing, for example, as chancesLeft returns null for
 * surveys.
 */
function Chances({ form }: { form: Form }) {
  const { Colors } = useTheme();
  const lifelines = form.FormLifelines?.length ?? 0;
  const chances = chancesLeft(form);
  if (!lifelines && chances === null) return null;
  return (
    <View style={[styles.frame, { borderColor: Colors.GrayBackground }]}>
      <View style={styles.rows}>
        {lifelines > 0 && <StatisticRow icon="lifebuoy" text="jokers" value={lifelines} />}
        {chances !== null && (
          <StatisticRow
            icon="sync"
            text="chances_left"
            value={chances}
            color={chances === '-' ? noneLeftColor : someLeftColor}
          />
        )}
      </View>
    </View>
  );
}

function Terms({ children }: { children: string }) {
  const { Colors, Elevation } = useTheme();
  return (
    <View style={[styles.terms, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <View style={styles.termsTitle}>
        <Icon outline="lightbulb-on-outline" size={22} color="AccentColor" />
        <Text text="quiz_form_info_title" weight="700" numberOfLines={1} />
      </View>
      <Text>{children}</Text>
    </View>
  );
}

const captions: Record<StartAction, TextKey> = {
  again: 'quiz_join_again_button',
  complete: 'dialog_complete_upper',
  join: 'quiz_form_join_button',
  start: 'quiz_form_start_button',
  ranking: 'quiz_form_leaderboard_button',
};
/**
 * Only the two actions that join have an event name here. Completing gets its event from the
 * confirm button of the dialog instead, so that opening the dialog isn't counted as completing.
 */
const eventNames: Partial<Record<StartAction, string>> = { again: 'onJoinAgain', join: 'joinForm' };

type ActionsProps = Omit<StartDetailProps, 'formDetail' | 'formInfo'> & { form: Form };

function Actions({ form, place, isJoining, isCompleting, onJoinForm, onComplete }: ActionsProps) {
  const { FormId, FormUType } = form;
  // Typed as a full record, so a new StartAction doesn't compile until it has a handler here and a
  // caption above.
  const press: Record<StartAction, () => unknown> = {
    // Another run is a join like the first one; the server decides whether to accept it.
    again: () => onJoinForm(form),
    join: () => onJoinForm(form),
    // The user has already joined and the run is still open, so the quiz opens without another
    // join request.
    start: () => navigate('Quiz', { formDetail: form }),
    ranking: () => navigate('QuizLeaderboard', { formDetail: form }),
    complete: () =>
      showConfirm({
        title: 'quiz_complete_alert_title',
        text: 'quiz_complete_alert_description',
        positive: {
          text: 'dialog_complete_upper',
          eventName: 'onComplete',
          eventParams: { formId: FormId },
          // The request is sent only from here, after the user has confirmed.
          onPress: () => onComplete(form),
        },
        negative: { text: 'dialog_cancel_upper' },
      }),
  };
  // Both joining actions share one flag because they send the same request. Start and ranking only
  // navigate, so they are never busy.
  const isBusy = (action: StartAction) =>
    action === 'complete' ? isCompleting : isJoining && (action === 'again' || action === 'join');
  const renderButton = (action: StartAction) => (
    <Button
      key={action}
      text={captions[action]}
      eventName={eventNames[action]}
      eventParams={{ formId: FormId, formUType: FormUType }}
      isBusy={isBusy(action)}
      onPress={press[action]}
    />
  );
  const actions = startActions(form);
  // The array is new on every render, but the joined text stays equal while the same actions are
  // offered. If the buttons change, for example from "join" to "again,complete,ranking", the text
  // changes too. Until the hook returns true, the area ignores touches, so a press meant for an
  // earlier button can't hit a new one.
  const isRead = useIsShownLongEnough(actions.join());
  // These come before the button for the next task, and the rest after it. With one of three runs
  // played, status CMP and a next task, the order is again, complete, next task, ranking.
  const isSideway = (action: StartAction) => action === 'again' || action === 'complete';
  return (
    <View pointerEvents={isRead ? 'auto' : 'none'} style={styles.actions}>
      {actions.filter(isSideway).map(renderButton)}
      {place && isRunOver(form) && <NextTestButton place={place} />}
      {actions.filter((action) => !isSideway(action)).map(renderButton)}
    </View>
  );
}

const { joinUserForm, completeForm } = myMechanicAction;

/**
 * Takes the slice's name later, so a screen can connect the same component to its own store. The
 * flags are derived from the request states of the slice, not kept in the component.
 */
export const createCurrentUserStartQuiz = connectSlice(
  StartDetail,
  ({ formDetail, actionStatuses }: { formDetail: Form | null } & RequestStates) => ({
    formDetail,
    isJoining: hasActionStatuses(actionStatuses, [joinUserForm]),
    isCompleting: hasActionStatuses(actionStatuses, [completeForm]),
  }),
  (api) => ({
    // The slice's api is passed along because join also navigates, shows errors and reloads the
    // form through it.
    onJoinForm: (form: Form) => join(api, form),
    onComplete: (form: Form) => completeAndOpenResult(api, form),
  }),
);

const styles = StyleSheet.create({
  page: { padding: 16, gap: 14 },
  picture: { width: '100%', borderRadius: 6 },
  frame: { borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  // Hides the border above the first row.
  rows: { paddingHorizontal: 12, marginTop: -1 },
  rule: { alignItems: 'center', gap: 4, padding: 12, borderBottomWidth: 1 },
  ruleText: { maxWidth: '90%' },
  halves: { flexDirection: 'row', paddingVertical: 12 },
  line: { width: 1 },
  fact: { flex: 1, gap: 4, paddingHorizontal: 6 },
  terms: { borderRadius: 12, padding: 14, gap: 6 },
  termsTitle: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  actions: { gap: 10 },
});
