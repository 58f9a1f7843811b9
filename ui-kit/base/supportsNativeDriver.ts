import { Platform } from 'react-native';

/** For `useNativeDriver` of animations: a browser has none and warns when it is asked for one. */
export const supportsNativeDriver = Platform.OS !== 'web';
