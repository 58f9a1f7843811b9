import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useBackPress } from '../useBackPress';
import { useLatest } from '../useLatest';
import { BackArrow } from './BackArrow';

/** While `isInside`, the header's back arrow and the back button call `close` instead of leaving the screen. */
export function useBackToClose(isInside: boolean, close: () => void): void {
  const navigation = useNavigation();
  const latest = useLatest(close);
  useBackPress(isInside, close);
  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: isInside ? () => <BackArrow onPress={() => latest.current()} /> : undefined,
      // The swipe from the edge of an iPhone would leave the screen.
      gestureEnabled: isInside ? false : undefined,
    });
  }, [navigation, isInside, latest]);
}
