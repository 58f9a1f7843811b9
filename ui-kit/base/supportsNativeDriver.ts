import { Platform } from 'react-native';

/** For `useNativeDriver`. Browsers have no native driver, and React Native Web warns if an animation requests it. */
export const supportsNativeDriver = Platform.OS !== 'web';
