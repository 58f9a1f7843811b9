import { show } from '#/ui-kit/dialog';
import { useCountdown } from './useCountdown';

interface Props {
  deadline?: Date | null;
  isStopped: boolean;
  onTimeIsUpForm: () => void;
}

/** Watches the time for the whole form. These words are the same in every language. */
export function FormTimer({ deadline, isStopped, onTimeIsUpForm }: Props) {
  const onTimeUp = () => {
    const positiveButton = { text: 'Bitir', onPress: onTimeIsUpForm };
    show({
      title: 'Uyarı',
      text: 'Sınavın geçerlilik süresi sona ermiştir.',
      icon: 'warning',
      buttons: { positiveButton },
    });
  };
  useCountdown(deadline, isStopped, { onTimeUp });
  return null;
}
