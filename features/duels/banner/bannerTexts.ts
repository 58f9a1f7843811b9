import type { DuelInvitation } from '#/data/records';
import { t } from '#/ui-kit/texts';

/** Returns what the banner says about a duel request. */
export function bannerTexts(request: DuelInvitation): { title: string; text: string } {
  const { FormParties, Party, PartyUId, Status } = request;
  const rival = FormParties?.length ? FormParties[0]?.Name : Party?.Name;
  const isPending = Status === 'PND';
  const isReceived = PartyUId === Party?.PartyUId;
  if (Status === 'CON' || (!isPending && isReceived)) {
    return { title: t('quiz_duel_notification_waiting_user'), text: t('quiz_duel_notification_click_continue') };
  }
  const [title, end] = isReceived
    ? (['quiz_duel_notification_waiting', 'quiz_duel_notificaiton_waiting_your_acception'] as const)
    : isPending
      ? (['quiz_duel_notification_invitation_send', 'quiz_duel_notification_when_accepted_start'] as const)
      : (['quiz_duel_notification_accepted', 'quiz_duel_notification_waiting_user2'] as const);
  const words = t(end);
  // In some English texts, "…" stands for the rival's name.
  const text =
    words.includes('…') && rival
      ? [words.replace('…', rival)]
      : [t('quiz_duel_notification_your_competitor'), rival, words];
  return { title: t(title), text: text.filter(Boolean).join(' ') };
}
