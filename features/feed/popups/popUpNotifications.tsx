import type { ScreenHandle } from '#/data/core';
import type { Commessage } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Dialog, isDialogOpen, showCard } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { storeNewNotifications } from '../notifications/newNotifications';
import { NewNotificationList } from './NewNotificationList';

/**
 * Shows new notifications in a dialog on the home screen. If another dialog or screen is open, only the bell and the
 * list show them.
 */
export function popUpNotifications(notifications: readonly Commessage[] | null, screen: ScreenHandle): void {
  const [first] = notifications ?? [];
  if (!notifications || !first) return;
  void storeNewNotifications(notifications);
  if (!Dialog.current || isDialogOpen() || !screen.isFocused()) return;
  analytics.event('showNewNotification', { commessageId: first.CommessageId });
  showCard(t('menu_notifications'), <NewNotificationList notifications={notifications} />);
}
