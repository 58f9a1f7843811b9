import { StackActions } from '@react-navigation/native';
import { isSameId } from '#/data/core';
import type { Id } from '#/data/records';
import {
  activeRouteName,
  closeScreen,
  focusedRouteKey,
  navigate,
  navigateBack,
  navigationRef,
  findRoute,
  type RouteParams,
} from '#/ui-kit/navigation';
import type { QuizParams } from '../../routes';

type Played = { FormId?: Id | null } | null | undefined;

const isRunOf =
  (form: Played) =>
  ({ FormId, formDetail }: QuizParams = {}) =>
    isSameId(formDetail?.FormId ?? FormId, form?.FormId);

/** Goes back, unless the user has already left the quiz. */
export function leaveQuiz(): void {
  if (activeRouteName() === 'Quiz') navigateBack();
}

/** Closes the screen of a run, even if others lie above it. */
export const closeRun = (form: Played): void => closeScreen('Quiz', isRunOf(form));

type End = 'DuelResult' | 'QuizLeaderboard' | 'QuizResult';

/**
 * Opens the result in place of the quiz, or of its start screen if the quiz is already closed. If other screens lie
 * above the quiz, the user finds the result on their way back.
 */
export function leaveFor<Name extends End>(name: Name, params: NonNullable<RouteParams<Name>>): void {
  const place = findRoute('Quiz', isRunOf('Form' in params ? params.Form : params.formDetail));
  if (place && place.source !== focusedRouteKey()) {
    navigationRef.dispatch({ ...StackActions.replace(name, params), ...place });
    return;
  }
  const route = activeRouteName();
  if (route === 'Quiz' || route === 'StartQuiz') navigateBack();
  navigate(name, params);
}
