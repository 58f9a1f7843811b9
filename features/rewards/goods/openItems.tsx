import type { UserReward } from '#/data/records';
import { type DialogButton, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { RewardPages } from '../RewardPages';
import { actionFor } from './itemRules';
import { type ItemAppearance, ItemPage } from './ItemPage';

interface Actions {
  onUse: (item: UserReward) => unknown;
  onShowCode: (item: UserReward) => void;
}

/**
 * Shows all items of one kind in a dialog. It starts with the one that has just been used (`usedId`), since a second
 * press on "use" would otherwise spend the next one. The first item determines the button, the visible one its target.
 */
export function openItems(
  items: readonly UserReward[],
  appearance: ItemAppearance,
  { onUse, onShowCode }: Actions,
  usedId?: UserReward['UserRewardId'],
): void {
  const first =
    items.find(({ UserRewardId }) => UserRewardId === usedId) ??
    items.find((item) => actionFor(item) === 'use') ??
    items[0];
  if (!first) return;
  let shown = first;
  const buttons: Record<'use' | 'code', DialogButton> = {
    use: { text: t('dialog_use'), onPress: () => actionFor(shown) === 'use' && onUse(shown) },
    // The dialog with the code replaces this one.
    code: { text: t('dialog_use_qr'), onPress: () => onShowCode(shown), defaultClose: false },
  };
  const action = actionFor(first);
  show({
    spokenTitle: first.Name,
    content: (
      <RewardPages
        rewards={items}
        firstIndex={items.indexOf(first)}
        renderPage={(item) => <ItemPage item={item} appearance={appearance} />}
        onChangeIndex={(index) => {
          shown = items[index] ?? shown;
        }}
      />
    ),
    buttons: { positiveButton: action && buttons[action], negativeButton: { text: t('dialog_close_lowercase') } },
  });
}
