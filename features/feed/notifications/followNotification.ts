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
  if (target === 'duel') await followDuel();
  else if (target === 'profile') navigate('Profile', {});
  else if (target === 'expired') tellExpired();
  else await links.open(ActionLink ?? '');
}

/** Played or called off in the meantime, it would wait for a rival who has gone. */
async function followDuel() {
  const page = activeRouteName();
  const isOpen = await lastValueFrom(myFormApi.getDuelRequests()).then(
    (requests) => requests.length > 0,
    () => true,
  );
  if (activeRouteName() !== page) return;
  if (isOpen) navigate('Quiz', { formDetail: { FormUType: 'DUEL' } });
  else tellExpired();
}

const tellExpired = () =>
  tell({
    title: 'dialog_warning_2',
    text: 'operation_expired',
    icon: 'info',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
  });
