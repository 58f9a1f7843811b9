import { AccessibilityInfo, Platform } from 'react-native';
import { currentAppState, onAppStateChange } from './appState';
import { atom } from './atom';

/** Whether decorative animations may run: the app is active, and the user doesn't prefer reduced motion. */
export const animationsEnabled = atom(currentAppState() === 'active');

const blockers = new Set<string>();
const update = () => animationsEnabled.set(!blockers.size && currentAppState() === 'active');
const createBlocker = (name: string) => (isBlocked: boolean) => {
  if (isBlocked) blockers.add(name);
  else blockers.delete(name);
  update();
};

onAppStateChange(update);
const blockByReducedMotion = createBlocker('reduced motion');
AccessibilityInfo.addEventListener('reduceMotionChanged', blockByReducedMotion);
void AccessibilityInfo.isReduceMotionEnabled().then(blockByReducedMotion);

// An animated carousel would take away what a screen reader is reading. Browsers don't reveal screen readers.
if (Platform.OS !== 'web') {
  const screenReader = createBlocker('screen reader');
  AccessibilityInfo.addEventListener('screenReaderChanged', screenReader);
  void AccessibilityInfo.isScreenReaderEnabled().then(screenReader);
}
