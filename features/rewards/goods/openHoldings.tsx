import type { UserReward } from '#/data/records';
import { type DialogButton, showAs } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { RewardPages } from '../RewardPages';
import { actionFor } from './holding';
import { type HoldingLook, HoldingPage } from './HoldingPage';

interface Actions {
  onUse: (holding: UserReward) => void;
  onShowCode: (holding: UserReward) => void;
}

/** Opens things of one kind. The first one says which button there is; it acts on the one in view. */
export function openHoldings(holdings: readonly UserReward[], look: HoldingLook, { onUse, onShowCode }: Actions): void {
  const [first] = holdings;
  if (!first) return;
  let shown = first;
  const buttons: Record<'use' | 'code', DialogButton> = {
    use: { text: t('dialog_use'), onPress: () => actionFor(shown) === 'use' && onUse(shown) },
    // The code takes this dialog's place.
    code: { text: t('dialog_use_qr'), onPress: () => onShowCode(shown), defaultClose: false },
  };
  const action = actionFor(first);
  showAs('Popup', 'InContent', (dialog) =>
    dialog.createContent(
      '',
      <RewardPages
        rewards={holdings}
        drawPage={(holding) => <HoldingPage holding={holding} look={look} />}
        onChangeIndex={(index) => {
          shown = holdings[index] ?? shown;
        }}
      />,
      { positiveButton: action && buttons[action], negativeButton: { text: t('dialog_close_lowercase') } },
    ),
  );
}
