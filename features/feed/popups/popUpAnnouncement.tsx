import type { Commessage } from '#/data/records';
import { Dialog, showCard } from '#/ui-kit/dialog';
import { AnnouncementPopup } from './AnnouncementPopup';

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
    Dialog.current?.keepUntilClosed();
  };
  Dialog.current?.enqueue(showAnnouncement);
}
