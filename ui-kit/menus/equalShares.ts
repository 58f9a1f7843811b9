import { Platform, type ViewStyle } from 'react-native';

/** For two captions side by side: equally wide, unless one has a word that needs more. */
export const equalShares: ViewStyle = {
  flexBasis: 0,
  // Only browsers know the width of the longest word.
  ...(Platform.OS === 'web' && { minWidth: 'min-content' as unknown as number }),
};
