import { lastValueFrom } from 'rxjs';
import { myFormApi } from '#/data/form';
import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate } from '#/ui-kit/navigation';
import { linkTarget } from './linkTarget';

/** Leads to what a notification is about, from the pop-up as from the list. */
export async function followNotification({ ActionLink, BeginTime }: Commessage): Promise<void> {
  const target = linkTarget(ActionLink ?? '', BeginTime);
  if (target === 'duel' || target === 'expired') await followDuel(target === 'expired');
  else if (target === 'profile') navigate('Profile', {});
  else await links.open(ActionLink ?? '');
}

/** Played or called off in the meantime, it would wait for a rival who has gone. What is not yet accepted waits longer. */
async function followDuel(isExpired: boolean) {
  const page = activeRouteName();
  const requests = await lastValueFrom(myFormApi.getDuelRequests()).catch(() => null);
  if (activeRouteName() !== page) return;
  const [request] = requests ?? [];
  if (request?.Status === 'PND') navigate('StartDuelDetail', {});
  else if (isExpired || requests?.length === 0) tellExpired();
  else navigate('Quiz', { formDetail: { FormId: request?.FormId, FormUType: 'DUEL' } });
}

const tellExpired = () =>
  tell({
    title: 'dialog_warning_2',
    text: 'operation_expired',
    icon: 'info',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
  });
