import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { tell } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { linkTarget } from './linkTarget';

/** Leads to what a notification is about, from the pop-up as from the list. */
export function followNotification({ ActionLink, BeginTime }: Commessage): void {
  const target = linkTarget(ActionLink ?? '', BeginTime);
  if (target === 'duel') navigate('Quiz', { formDetail: { FormUType: 'DUEL' } });
  else if (target === 'profile') navigate('Profile', {});
  else if (target === 'expired') {
    tell({
      title: 'dialog_warning_2',
      text: 'operation_expired',
      icon: 'info',
      button: 'dialog_okay_upper',
      buttonKind: 'positiveButton',
    });
  } else void links.open(ActionLink ?? '');
}
