import type { UserReward } from '#/data/records';
import { type DialogButton, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { RewardPages } from '../RewardPages';
import { actionFor } from './holding';
import { type HoldingLook, HoldingPage } from './HoldingPage';

interface Actions {
  onUse: (holding: UserReward) => unknown;
  onShowCode: (holding: UserReward) => void;
}

/**
 * Opens things of one kind, and on the one that has just been used, if there is one: whoever pressed "use" again would
 * spend the next. The one that it opens on says which button there is; that acts on the one in view.
 */
export function openHoldings(
  holdings: readonly UserReward[],
  look: HoldingLook,
  { onUse, onShowCode }: Actions,
  usedId?: UserReward['UserRewardId'],
): void {
  const firstIndex = Math.max(
    0,
    holdings.findIndex(({ UserRewardId }) => UserRewardId === usedId),
  );
  const first = holdings[firstIndex];
  if (!first) return;
  let shown = first;
  const buttons: Record<'use' | 'code', DialogButton> = {
    use: { text: t('dialog_use'), onPress: () => actionFor(shown) === 'use' && onUse(shown) },
    // The code takes this dialog's place.
    code: { text: t('dialog_use_qr'), onPress: () => onShowCode(shown), defaultClose: false },
  };
  const action = actionFor(first);
  show({
    in: 'Popup',
    spokenTitle: first.Name,
    content: (
      <RewardPages
        rewards={holdings}
        firstIndex={firstIndex}
        drawPage={(holding) => <HoldingPage holding={holding} look={look} />}
        onChangeIndex={(index) => {
          shown = holdings[index] ?? shown;
        }}
      />
    ),
    buttons: { positiveButton: action && buttons[action], negativeButton: { text: t('dialog_close_lowercase') } },
  });
}
