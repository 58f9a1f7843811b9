import type { ScreenHandle } from '#/data/core';
import type { Commessage } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Dialog, isDialogOpen, showCard } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { storeNewNotifications } from '../notifications/newNotifications';
import { AnnouncementPopup } from './AnnouncementPopup';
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

/**
 * Shows the newest announcement on the home screen. It replaces an open dialog, but waits for the answer to a question.
 */
export function popUpAnnouncement(announcements: readonly Commessage[] | null, goToAnnouncements: () => void): void {
  const [first] = announcements ?? [];
  if (!first) return;
  const { MediaUrl, Name, Description } = first;
  const card = <AnnouncementPopup {...{ MediaUrl, Name, Description }} gotToAnnouncements={goToAnnouncements} />;
  const showAnnouncement = () => {
    showCard(Name, card);
    // It is shown only once, so alerts must not replace it.
    Dialog.current?.markAsQuestion();
  };
  Dialog.current?.enqueue(showAnnouncement);
}
