import { ScrollView, StyleSheet, View } from 'react-native';
import { type SliceApi, hasActionStatuses, numberSeparator, type RequestStates } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Form, LeaderboardEntry } from '#/data/records';
import { QuizLeaderboard } from '#/features/rankings/QuizLeaderboard';
import { Button, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show } from '#/ui-kit/dialog';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate, navigateBack, popTo } from '#/ui-kit/navigation';
import { QuizErrorMessage, t, useLanguage } from '#/ui-kit/texts';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { QuizPrizes } from '../prizes/QuizPrizes';
import { canRunAgain } from '../start/startRules';
import { Gold, goldTextColor } from './Gold';
import { OwnRank } from './OwnRank';
import { bestRows, hasOwnCard, ownRow, scoreOf } from './rankingRules';
import { RunStatistics, StatisticRow } from './RunStatistics';

export interface ResultContentProps {
  formDetail: Form | null;
  leaderboard: readonly LeaderboardEntry[] | null;
  isCompleting: boolean;
  onCompleteForm: (form: Form) => unknown;
}

/** Statistics, prizes and rank after a run. */
export function ResultContent({ formDetail: form, leaderboard, ...actions }: ResultContentProps) {
  const retry = useErrorRetry();
  useLanguage();
  const own = ownRow(form, leaderboard);
  const score = scoreOf(own);
  const isRanked = !!form && form.FormUType !== 'SRVY';
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        {form && (
          <>
            <RunStatistics form={form}>
              {isRanked && score > 0 && (
                <StatisticRow icon="star-outline" text="quiz_theory_type_score" value={<Score>{score}</Score>} />
              )}
            </RunStatistics>
            <QuizPrizes formDetail={form} hideMultipliers />
          </>
        )}
        {isRanked && !!leaderboard?.length && (
          <View>
            <QuizLeaderboard
              leaderboard={bestRows(leaderboard)}
              maxCount={3}
              shownElsewhere={hasOwnCard(own) ? own : undefined}
              showRanked
              bigPreview={false}
              defaultProps={shortList}
              containerStyle={asHighAsItsRows}
            />
            <OwnRank row={own} onPress={() => navigate('QuizLeaderboard', { formDetail: form })} />
          </View>
        )}
        {retry && <LoadFailure onRetry={retry} isSmall={!!form} />}
        {!form && !retry && (
          <>
            <Skeleton height={200} radius={16} />
            <Skeleton height={140} radius={12} />
          </>
        )}
      </ScrollView>
      {form?.Stat && <Actions form={form} {...actions} />}
    </View>
  );
}

function Score({ children }: { children: number }) {
  return (
    <Gold>
      <Text weight="700" color={goldTextColor}>{`${numberSeparator(children)} P`}</Text>
    </Gold>
  );
}

// The screen scrolls as a whole, so the list must be as high as its rows.
const asHighAsItsRows = { flexGrow: 0, flexShrink: 0, flexBasis: 'auto' } as const;
const shortList = { listProps: { scrollEnabled: false }, containerStyle: asHighAsItsRows };

type ActionsProps = Pick<ResultContentProps, 'isCompleting' | 'onCompleteForm'> & { form: Form };

function Actions({ form, isCompleting, onCompleteForm }: ActionsProps) {
  if (!canRunAgain(form)) {
    return (
      <View style={styles.actions}>
        <Button text="settings_exit_dialog_close" onPress={() => navigateBack(1)} style={styles.action} />
      </View>
    );
  }
  const confirm = () =>
    show({
      title: t('quiz_result_sure'),
      text: t('quiz_result_sure_description'),
      buttons: {
        positiveButton: { text: t('dialog_complete_upper'), onPress: () => onCompleteForm(form) },
        negativeButton: { text: t('dialog_cancel_upper') },
      },
    });
  return (
    <View style={styles.actions}>
      {form.Stat?.Status !== 'CON' && (
        <Button
          text="quiz_join_again_button"
          eventName="onJoinAgain"
          variant="outline"
          onPress={() => popTo('StartQuiz', { formInfo: form })}
          style={styles.action}
        />
      )}
      <Button
        text="dialog_complete_upper"
        eventName="completeForm"
        isBusy={isCompleting}
        onPress={confirm}
        style={styles.action}
      />
    </View>
  );
}

interface ResultSlice extends RequestStates {
  formDetail: Form | null;
  formLeaderboard: LeaderboardEntry[] | null;
}

async function completeAndClose({ sendRequest, sendSilently, screen }: SliceApi, { FormId }: Form): Promise<void> {
  const result = await sendSilently(myMechanicAction.completeForm, FormId);
  if (result.isSuccess) return screen.pop();
  screen.showError(result, { message: ({ ErrorCode }) => QuizErrorMessage(ErrorCode) });
  // Shows whether the form is completed all the same, and with it what the user can still do.
  void sendRequest(myMechanicAction.loadCurrentUserFormDetail, { FormId });
}

export const createCurrentUserQuizResult = connectSlice(
  ResultContent,
  ({ formDetail, formLeaderboard, actionStatuses }: ResultSlice) => ({
    formDetail,
    leaderboard: formLeaderboard,
    isCompleting: hasActionStatuses(actionStatuses, [myMechanicAction.completeForm]),
  }),
  (api) => ({ onCompleteForm: (form: Form) => completeAndClose(api, form) }),
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: 24, gap: 16 },
  actions: { flexDirection: 'row', gap: 12, padding: 24, paddingTop: 8 },
  action: { flex: 1, borderRadius: 24 },
});
