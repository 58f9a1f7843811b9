import type { CodeValue, User, UserReward } from '#/data/records';
import { showConfirm, closeDialog, show } from '#/ui-kit/dialog';
import { Drawing } from '#/ui-kit/pictures';
import { tenant } from '#/ui-kit/theme';
import { EarnedDetail } from './EarnedDetail';

interface SupportInfo {
  channels: CodeValue[] | null;
  user: User | null;
}

/** Shows a voucher's code. If the user changes whether it has been used, a confirmation follows. */
export function openVoucher(
  reward: UserReward,
  { channels, user }: SupportInfo,
  onChange: (isUsed: boolean) => unknown,
): void {
  const { CurrentStatus } = reward;
  const wasUsed = CurrentStatus === 'DST';
  let isUsed = wasUsed;

  const confirm = () =>
    showConfirm({
      title: 'sure',
      text: isUsed ? 'external_reward_use' : 'external_reward_unuse',
      icon: <Drawing name="medal" size={50} />,
      positive: { text: 'dialog_yes_button_lower', onPress: () => onChange(isUsed) },
      negative: { text: 'dialog_no_button_lower' },
    });

  const canChange = wasUsed || CurrentStatus === 'ERN';
  const okay = {
    text: 'Tamam',
    // The confirmation replaces this dialog.
    defaultClose: false,
    onPress: () => (canChange && isUsed !== wasUsed ? confirm() : closeDialog()),
  };
  show({
    spokenTitle: reward.Name,
    content: (
      <EarnedDetail
        reward={reward}
        support={{ channels, user, appName: tenant.supportName }}
        onStatusChanged={(isOn) => {
          isUsed = isOn;
        }}
      />
    ),
    buttons: { positiveButton: okay, negativeButton: { text: 'Kapat' } },
  });
}
