/*
 * Passes Android's back button to `close`; returning true keeps earlier handlers from running.
 */
import { BackHandler } from 'react-native';

export function onBackPress(close: () => void): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    close();
    return true;
  });
  return () => subscription.remove();
}
