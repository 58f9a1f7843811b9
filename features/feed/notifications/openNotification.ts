import { lastValueFrom } from 'rxjs';
import { type ScreenHandle, focusedScreen } from '#/data/core';
import { myFormApi } from '#/data/form';
import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { returnToPlayed } from '#/shell/duels/returnToPlayed';
import { isDialogOpen } from '#/ui-kit/dialog';
import { linkTarget } from './linkTarget';

/** Leads to what a notification is about, from the list or from a pop-up, which closes as soon as that is known. */
export async function openNotification({ ActionLink, BeginTime }: Commessage, close?: () => void): Promise<void> {
  const target = linkTarget(ActionLink ?? '', BeginTime);
  if (target === 'duel' || target === 'expired') return followDuel(target === 'expired', close);
  close?.();
  if (target === 'profile') focusedScreen().navigate('Profile', {});
  else await links.open(ActionLink ?? '');
}

/** Played or called off in the meantime, it would wait for a rival who has gone. What the server still names can be played. */
async function followDuel(isExpired: boolean, close?: () => void) {
  const screen = focusedScreen();
  const requests = await lastValueFrom(myFormApi.getDuelRequests()).catch(() => null);
  // Whoever has closed the pop-up meanwhile would be led into a duel that they have turned away from.
  if (!screen.isFocused() || (close && !isDialogOpen())) return;
  close?.();
  const [request] = requests ?? [];
  if (request?.Status === 'PND') screen.navigate('StartDuelDetail', {});
  else if (!request && (requests || isExpired)) tellExpired(screen);
  else if (!request || !returnToPlayed(request.FormId)) {
    screen.navigate('Quiz', { formDetail: { FormId: request?.FormId, FormUType: 'DUEL' } });
  }
}

const tellExpired = (screen: ScreenHandle) =>
  screen.showAlert({
    title: 'dialog_warning_2',
    text: 'operation_expired',
    icon: 'info',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
  });
