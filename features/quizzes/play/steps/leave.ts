import { StackActions } from '@react-navigation/native';
import { isSameId } from '#/data/core';
import type { Id } from '#/data/records';
import {
  activeParams,
  activeRouteName,
  navigate,
  navigateBack,
  navigationRef,
  type RouteParams,
} from '#/ui-kit/navigation';
import type { QuizParams } from '../../routes';

type Played = { FormId?: Id | null } | null | undefined;

const isRunOf = (form: Played, { FormId, formDetail }: QuizParams = {}) =>
  isSameId(formDetail?.FormId ?? FormId, form?.FormId);

/** Where the page of a run lies, if somebody has gone on to others above it: these stay. */
function placeBelow(form: Played) {
  const { key: target, routes = [] } = navigationRef.getRootState() ?? {};
  const page = routes.findLast(({ name, params }) => name === 'Quiz' && isRunOf(form, params as QuizParams));
  return page && page !== routes.at(-1) ? { source: page.key, target } : null;
}

/** One step back, unless somebody has gone on in the meantime. */
export function leaveQuiz(): void {
  if (activeRouteName() === 'Quiz') navigateBack();
}

/** The run is over, and its page goes, wherever that lies by now. */
export function closeRun(form: Played): void {
  const place = placeBelow(form);
  if (place) navigationRef.dispatch({ ...StackActions.pop(), ...place });
  else if (isRunOf(form, activeParams('Quiz'))) navigateBack();
}

type End = 'DuelResult' | 'QuizLeaderboard' | 'QuizResult';

/**
 * To how it ended. The way back from there leads neither to the played questions nor to their start. Whoever has gone on
 * to another page finds it on their way back.
 */
export function leaveFor<Name extends End>(name: Name, params: NonNullable<RouteParams<Name>>): void {
  const place = placeBelow('Form' in params ? params.Form : params.formDetail);
  if (place) {
    navigationRef.dispatch({ ...StackActions.replace(name, params), ...place });
    return;
  }
  const route = activeRouteName();
  if (route === 'Quiz' || route === 'StartQuiz') navigateBack();
  navigate(name, params);
}
