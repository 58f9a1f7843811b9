import { AccessibilityInfo, Platform } from 'react-native';
import { currentAppState, onAppStateChange } from './appState';
import { atom } from './atom';

/** Whether decorative animations may run: the app is active, and the user doesn't prefer reduced motion. */
export const animationsEnabled = atom(currentAppState() === 'active');
/** Whether a screen reader is on. Browsers don't reveal that, so there it is always false. */
export const screenReaderEnabled = atom(false);
const isMotionReduced = atom(false);

// An animated carousel would take away what a screen reader is reading.
const update = () =>
  animationsEnabled.set(!isMotionReduced.get() && !screenReaderEnabled.get() && currentAppState() === 'active');
onAppStateChange(update);
isMotionReduced.listen(update);
screenReaderEnabled.listen(update);

AccessibilityInfo.addEventListener('reduceMotionChanged', isMotionReduced.set);
void AccessibilityInfo.isReduceMotionEnabled().then(isMotionReduced.set);
if (Platform.OS !== 'web') {
  AccessibilityInfo.addEventListener('screenReaderChanged', screenReaderEnabled.set);
  void AccessibilityInfo.isScreenReaderEnabled().then(screenReaderEnabled.set);
}
