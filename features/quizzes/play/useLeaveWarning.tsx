import { useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { useSelector } from 'react-redux';
import { useScreenStore } from '#/data/core';
import { IFormPartyStatStatus, IFormUType, myFormAction } from '#/data/form';
import { showConfirm } from '#/ui-kit/dialog';
import { useBackPress } from '#/ui-kit/useBackPress';
import { BackArrow } from '#/ui-kit/widgets/BackArrow';
import type { PlayInfo, PlayState } from './playSlices';
import { hasRunsLeft } from './runRules';
import { completeRun, openResult } from './epics/completeRun';
import { leaveQuiz } from './epics/leave';

/** Returns what leaving now would mean: a lost duel, a run that counts as complete, or nothing. */
function warningFor({ formDetail: form, answerResult }: PlayInfo): 'duel' | 'complete' | null {
  if (form?.FormUType === IFormUType.Duello) return 'duel';
  const isGraded = form?.FormUType === IFormUType.Quiz || form?.FormUType === IFormUType.DailyQuiz;
  const status = answerResult?.Data?.FormPartyStatStatus;
  const isReached = !!status && status !== IFormPartyStatStatus.Continue;
  return isGraded && form.TheoryValue != null && isReached ? 'complete' : null;
}

/** Asks for confirmation before the user leaves, if that has consequences. */
export function useLeaveWarning() {
  const navigation = useNavigation();
  const store = useScreenStore<PlayState>();
  const warning = useSelector((state: PlayState) => warningFor(state.currentInfo));

  const warn = useCallback(() => {
    const { formDetail: form } = store.getState().currentInfo;
    if (warning === 'duel') {
      return showConfirm({
        title: 'quiz_duel_exit_warning_title',
        text: 'quiz_duel_exit_warning_description',
        positive: {
          text: 'dialog_yes_button_upper',
          onPress: () => {
            if (form?.FormId) store.set(myFormAction.setLeaveDuel, form.FormId);
            leaveQuiz();
          },
        },
        negative: { text: 'dialog_no_button_upper' },
      });
    }
    const canRepeat = hasRunsLeft(form);
    const leave = () => {
      if (form && !canRepeat) void completeRun(store.in('currentInfo'), form);
      else if (form?.FormUType === IFormUType.Quiz) openResult(form);
      else leaveQuiz();
    };
    showConfirm({
      title: 'quiz_default_complete_exit_warning_title',
      text: canRepeat
        ? 'quiz_default_complete_exit_warning_description_multiple_instance'
        : 'quiz_default_complete_exit_warning_description',
      positive: { text: 'quiz_leave_button', onPress: leave },
      negative: { text: 'dialog_cancel_button' },
    });
  }, [store, warning]);

  useBackPress(!!warning, warn);
  useLayoutEffect(() => {
    navigation.setOptions({ headerLeft: warning ? () => <BackArrow onPress={warn} /> : undefined });
  }, [navigation, warning, warn]);
}
