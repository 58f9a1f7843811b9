import { show } from '#/ui-kit/dialog';

const title = 'Beğeni İşlemi Hakkında';

/** Asks for confirmation, in contests where votes are final. */
export function confirmVote(vote: () => void): void {
  const text = 'Beğenmek istediğinizden emin misiniz? Bu yarışmada beğeni işlemi geri alınamaz.';
  const buttons = { positiveButton: { text: 'Evet, beğen!', onPress: vote }, negativeButton: { text: 'Vazgeç' } };
  show({ title, text, icon: 'warning', buttons });
}

export function showVoteIsFinal(): void {
  const text = 'Bu yarışmada beğeni işlemi geri alınamaz. İlginiz için teşekkür ederiz!';
  show({ title, text, icon: 'warning', buttons: { negativeButton: { text: 'Kapat' } } });
}
