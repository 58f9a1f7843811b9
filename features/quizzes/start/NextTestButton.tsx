/*
 * Renders a button that leads on to the next open task at the same level of a mission. The task is
 * picked while rendering, from the place alone, whereas its form is requested only on a press and
 * then replaces the current screen.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useScreenStore } from '#/data/core';
import { Button } from '#/ui-kit/base';
import { useTimer } from '#/ui-kit/useTimer';
import { findFormOf, type JourneyPlace, nextTask } from './nextTest';
import type { StartState } from './startStore';

const pauseMs = 500;

/** Opens the form of the mission's next task in place of this screen. */
export function NextTestButton({ place }: { place: JourneyPlace }) {
  const navigation = useNavigation();
  const store = useScreenStore<StartState>();
  const timer = useTimer();
  const task = nextTask(place);
  const { activeMissionDefinitionId: definitionId } = place;
  if (!task || !definitionId) return null;

  const open = async () => {
    const { screen } = store.in('currentInfo');
    const activeMissionTaskId = task.MissionTaskId;
    try {
      const form = await findFormOf(activeMissionTaskId, definitionId);
      if (form === 'lost') {
        // Focus is checked when the pause ends, not when it starts, so a user who has left by then
        // sees no alert.
        const showLost = () =>
          screen.isFocused() && screen.showAlert({ text: { literal: 'Hedef bulunamadı.' }, button: 'dialog_okay' });
        timer.start(showLost, pauseMs);
      } else if (form && screen.isFocused()) {
        // The new task id comes after the spread, or the old one would win.
        navigation.dispatch(StackActions.replace('StartQuiz', { ...place, activeMissionTaskId, formInfo: form }));
      }
    } catch {
      if (screen.isFocused()) screen.showAlert({ text: 'dialog_error_occurred_try_again' });
    }
  };
  return <Button text="quiz_form_journey_next_button" onPress={open} />;
}
