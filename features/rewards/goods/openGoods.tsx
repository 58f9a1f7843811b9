import type { UserReward } from '#/data/records';
import { type DialogButton, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { actionFor } from './itemRules';
import { ItemPage } from './ItemPage';
import { showCode } from './showCode';

/** Shows the details of goods. `GoodsCard` does this unless its screen passes `onPress`. */
export function openGoods(goods: UserReward, onUse?: (goods: UserReward) => void): void {
  const appearance = { boughtTitle: t('reward_pruchase_date'), lastDayTitle: t('reward_expire_date'), imageSize: 100 };
  const buttons: Record<'use' | 'code', DialogButton | null> = {
    use: onUse ? { text: t('dialog_use_reward_upper'), onPress: () => onUse(goods) } : null,
    // The dialog with the code replaces this one.
    code: { text: 'QR KOD', onPress: () => showCode(goods), defaultClose: false },
  };
  const action = actionFor(goods);
  show({
    spokenTitle: goods.Name,
    content: <ItemPage item={goods} appearance={appearance} showName />,
    buttons: { positiveButton: action && buttons[action], negativeButton: { text: t('dialog_close_upper') } },
  });
}
