import type { Commessage } from '#/data/records';
import { links } from '#/platform/links';
import { rootStore } from '#/shell/rootStore';
import { tell } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { linkTarget } from './linkTarget';

/** Leads to what a notification is about, from the pop-up as from the list. */
export function followNotification({ ActionLink, BeginTime }: Commessage): void {
  const named = linkTarget(ActionLink ?? '', BeginTime);
  // Played or called off in the meantime, it would wait for a rival who has gone.
  const isOver = named === 'duel' && rootStore.getState().currentInfo.forms?.length === 0;
  const target = isOver ? 'expired' : named;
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
