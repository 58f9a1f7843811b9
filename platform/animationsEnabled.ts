import { AccessibilityInfo, Platform } from 'react-native';
import { currentAppState, onAppStateChange } from './appState';
import { atom } from './atom';

/** Whether pictures may move to please: somebody looks, and has not asked the system for less movement. */
export const animationsEnabled = atom(currentAppState() === 'active');

const objections = new Set<string>();
const update = () => animationsEnabled.set(!objections.size && currentAppState() === 'active');
const objectionOf = (name: string) => (isMade: boolean) => {
  if (isMade) objections.add(name);
  else objections.delete(name);
  update();
};

onAppStateChange(update);
const lessMovement = objectionOf('less movement');
AccessibilityInfo.addEventListener('reduceMotionChanged', lessMovement);
void AccessibilityInfo.isReduceMotionEnabled().then(lessMovement);

// On phones, what turns by itself would take along what a screen reader is reading. Browsers don't tell.
if (Platform.OS !== 'web') {
  const screenReader = objectionOf('screen reader');
  AccessibilityInfo.addEventListener('screenReaderChanged', screenReader);
  void AccessibilityInfo.isScreenReaderEnabled().then(screenReader);
}
