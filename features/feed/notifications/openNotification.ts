import { lastValueFrom } from 'rxjs';
import { type ScreenHandle, focusedScreen } from '#/data/core';
import { myFormApi } from '#/data/form';
import type { Commessage } from '#/data/records';
import { returnToPlayed } from '#/shell/duels/returnToPlayed';
import { managerChoice } from '#/shell/manager/managerChoice';
import { openNotificationLink } from '#/shell/notifications/openNotificationLink';
import { isDialogOpen } from '#/ui-kit/dialog';
import { linkTarget } from './linkTarget';

/** Opens what a notification is about. `close` closes the popup with the notification once that is known. */
export async function openNotification({ ActionLink, BeginTime }: Commessage, close?: () => void): Promise<void> {
  // Notifications are about the user, not about whom a manager views.
  managerChoice.clear();
  const target = linkTarget(ActionLink ?? '', BeginTime);
  if (target === 'duel' || target === 'expired') return openDuel(target === 'expired', close);
  close?.();
  if (target === 'profile') focusedScreen().navigate('Profile', {});
  else openNotificationLink(ActionLink ?? '');
}

/** Asks the server for the duel first: the rival may have left, or the duel may be canceled. */
async function openDuel(isExpired: boolean, close?: () => void) {
  const screen = focusedScreen();
  const requests = await lastValueFrom(myFormApi.getDuelRequests()).catch(() => null);
  // Don't open the duel if the user has closed the popup in the meantime.
  if (!screen.isFocused() || (close && !isDialogOpen())) return;
  close?.();
  const [request] = requests ?? [];
  const isOver = requests ? !request : isExpired;
  if (isOver) showExpired(screen);
  else if (request?.Status === 'PND') screen.navigate('StartDuelDetail', {});
  else if (!request || !returnToPlayed(request.FormId)) {
    screen.navigate('Quiz', { formDetail: { FormId: request?.FormId, FormUType: 'DUEL' } });
  }
}

const showExpired = (screen: ScreenHandle) =>
  screen.showAlert({
    title: 'dialog_warning_2',
    text: 'operation_expired',
    icon: 'info',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
  });
