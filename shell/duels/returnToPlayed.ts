import { isSameId } from '#/data/core';
import type { Id } from '#/data/records';
import { Dialog } from '#/ui-kit/dialog';
import { navigationRef, popTo, type RouteParams } from '#/ui-kit/navigation';

/** Returns to the screen on which the form is already being played, if there is one. */
export function returnToPlayed(formId: Id): boolean {
  const route = navigationRef.getRootState()?.routes.findLast(({ name }) => name === 'Quiz');
  const played = route?.params as RouteParams<'Quiz'> | undefined;
  if (!isSameId(played?.formDetail?.FormId ?? played?.FormId, formId)) return false;
  Dialog.current?.closeForNavigation();
  popTo('Quiz', played);
  return true;
}
