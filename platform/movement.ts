import { AccessibilityInfo } from 'react-native';
import { currentAppState, onAppStateChange } from './appState';
import { watched } from './watched';

/** Whether pictures may move to please: somebody can see them, and has not asked the system for less movement. */
export const mayMove = watched(currentAppState() === 'active');

let isCalm = false;
const update = () => mayMove.set(!isCalm && currentAppState() === 'active');
const setCalm = (isAsked: boolean) => {
  isCalm = isAsked;
  update();
};

onAppStateChange(update);
AccessibilityInfo.addEventListener('reduceMotionChanged', setCalm);
void AccessibilityInfo.isReduceMotionEnabled().then(setCalm);
