import { AccessibilityInfo } from 'react-native';

/** Has a screen reader say something, after what it is saying. */
export const announce = (words: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
