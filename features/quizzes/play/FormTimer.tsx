import { show } from '#/ui-kit/dialog';
import { useCountdown } from './useCountdown';

interface Props {
  deadline?: Date | null;
  isStopped: boolean;
  onTimeIsUpForm: () => void;
}

/** Shows an alert when the form's time is up. Its texts are Turkish in both languages. */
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
