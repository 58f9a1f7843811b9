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

/** One step back, unless somebody has gone on in the meantime. */
export function leaveQuiz(): void {
  if (activeRouteName() === 'Quiz') navigateBack();
}

/** The run is over, and its page goes, wherever that lies by now. */
export const closeRun = (form: Played): void => closeScreen('Quiz', isRunOf(form));

type End = 'DuelResult' | 'QuizLeaderboard' | 'QuizResult';

/**
 * To how it ended. The way back from there leads neither to the played questions nor to their start. Whoever has gone on
 * to another page finds it on their way back.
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
