import { show } from '#/ui-kit/dialog';

const title = 'Beğeni İşlemi Hakkında';

/** Asks whether somebody is sure, in contests whose votes are for good. */
export function askForVote(vote: () => void): void {
  const text = 'Beğenmek istediğinizden emin misiniz? Bu yarışmada beğeni işlemi geri alınamaz.';
  const buttons = { positiveButton: { text: 'Evet, beğen!', onPress: vote }, negativeButton: { text: 'Vazgeç' } };
  show({ in: 'Popup', title, text, icon: 'warning', buttons });
}

export function tellVoteStays(): void {
  const text = 'Bu yarışmada beğeni işlemi geri alınamaz. İlginiz için teşekkür ederiz!';
  show({ in: 'Popup', title, text, icon: 'warning', buttons: { negativeButton: { text: 'Kapat' } } });
}
