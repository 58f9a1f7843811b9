import { Platform, type ViewProps } from 'react-native';

/**
 * Tells screen readers what an icon means. VoiceOver ignores the label of a view that isn't `accessible`. TalkBack doesn't,
 * and would separate an `accessible` view from the card around it. Without `collapsable: false`, React Native would drop
 * the view and its label.
 */
export const imageLabel = (label: string | undefined): ViewProps => ({
  accessible: Platform.OS === 'ios',
  collapsable: false,
  role: 'img',
  'aria-label': label,
});
