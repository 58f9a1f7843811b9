import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Button } from '#/ui-kit/base';
import { tell } from '#/ui-kit/dialog';
import { useTimer } from '#/ui-kit/useTimer';
import { findFormOf, type JourneyPlace, nextTask } from './nextTest';

const pauseMs = 500;

/** From a form that is done to that of the mission's next task, in the place of this page. */
export function NextTestButton({ place }: { place: JourneyPlace }) {
  const navigation = useNavigation();
  const [isBusy, setBusy] = useState(false);
  const timer = useTimer();
  const task = nextTask(place);
  const { activeMissionDefinitionId: definitionId } = place;
  if (!task || !definitionId) return null;

  const open = async () => {
    setBusy(true);
    const activeMissionTaskId = task.MissionTaskId;
    try {
      const form = await findFormOf(activeMissionTaskId, definitionId);
      if (form === 'lost') {
        timer.start(() => tell({ text: { own: 'Hedef bulunamadı.' }, button: 'dialog_okay' }), pauseMs);
      } else if (form && navigation.isFocused()) {
        navigation.dispatch(StackActions.replace('StartQuiz', { ...place, activeMissionTaskId, formInfo: form }));
      }
    } catch {
      tell({ text: 'dialog_error_occurred_try_again' });
    } finally {
      setBusy(false);
    }
  };
  return <Button text="quiz_form_journey_next_button" isBusy={isBusy} onPress={open} />;
}
