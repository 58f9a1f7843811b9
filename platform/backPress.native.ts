import { BackHandler } from 'react-native';

export function onBackPress(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}

export const tellBackPress = (): boolean => false;
