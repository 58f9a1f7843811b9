import { isSameId } from '#/data/core';
import type { Id } from '#/data/records';
import { Dialog } from '#/ui-kit/dialog';
import { navigationRef, popTo, type RouteParams } from '#/ui-kit/navigation';

/** Returns to the screen on which the form is already being played, if there is one. */
export function returnToPlayed(formId: Id): boolean {
  const route = navigationRef.getRootState()?.routes.findLast(({ name }) => name === 'Quiz');
  const params = route?.params as RouteParams<'Quiz'> | undefined;
  if (!isSameId(params?.formDetail?.FormId ?? params?.FormId, formId)) return false;
  Dialog.current?.closeForNavigation();
  popTo('Quiz', params);
  return true;
}
