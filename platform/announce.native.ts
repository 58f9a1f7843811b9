import { AccessibilityInfo } from 'react-native';

/** Makes screen readers say a text after the current one. */
export const announce = (words: string): void =>
  AccessibilityInfo.announceForAccessibilityWithOptions(words, { queue: true });
