import type { ScreenHandle } from '#/data/core';
import type { Commessage } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { Dialog, isDialogOpen, showCard } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { rememberNew } from '../notifications/newNotifications';
import { AnnouncementPopup } from './AnnouncementPopup';
import { NewNotificationList } from './NewNotificationList';

/**
 * For home pages: shows what has come. Where a dialog stands there already, or another page lies above, the bell and the
 * list tell of it.
 */
export function popUpNotifications(notifications: readonly Commessage[] | null, screen: ScreenHandle): void {
  const [first] = notifications ?? [];
  if (!notifications || !first) return;
  void rememberNew(notifications);
  if (!Dialog.current || isDialogOpen() || !screen.isFocused()) return;
  analytics.event('showNewNotification', { commessageId: first.CommessageId });
  showCard(t('menu_notifications'), <NewNotificationList notifications={notifications} />);
}

/** For home pages: shows the newest announcement, in the place of whatever stands there but a question. */
export function popUpAnnouncement(announcements: readonly Commessage[] | null, goToAnnouncements: () => void): void {
  const [first] = announcements ?? [];
  if (!first) return;
  const { MediaUrl, Name, Description } = first;
  const card = <AnnouncementPopup {...{ MediaUrl, Name, Description }} gotToAnnouncements={goToAnnouncements} />;
  const say = () => {
    showCard(Name, card);
    // It is told once, so nothing that is said by itself takes its place.
    Dialog.current?.markAsQuestion();
  };
  Dialog.current?.enqueue(say);
}
