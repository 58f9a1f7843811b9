import { AccessibilityInfo, Platform } from 'react-native';
import { currentAppState, onAppStateChange } from './appState';
import { atom } from './atom';

/** Whether decorative animations may run: the app is active, and the user doesn't prefer reduced motion. */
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

// An animated carousel would take away what a screen reader is reading. Browsers don't reveal screen readers.
if (Platform.OS !== 'web') {
  const screenReader = objectionOf('screen reader');
  AccessibilityInfo.addEventListener('screenReaderChanged', screenReader);
  void AccessibilityInfo.isScreenReaderEnabled().then(screenReader);
}
