import { Platform, type ViewStyle } from 'react-native';

/** Makes two buttons equally wide, unless one has a word that needs more space. */
export const equalShares: ViewStyle = {
  flexBasis: 0,
  // Only browsers know `min-content`, the width of the longest word.
  ...(Platform.OS === 'web' && { minWidth: 'min-content' as unknown as number }),
};
