import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useBackPress } from '../useBackPress';
import { useLatest } from '../useLatest';
import { BackArrow } from './BackArrow';

/** Something is open inside a page: the arrow in its header and the back button close that first, and then the page. */
export function useBackToClose(isInside: boolean, close: () => void): void {
  const navigation = useNavigation();
  const latest = useLatest(close);
  useBackPress(isInside, close);
  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: isInside ? () => <BackArrow onPress={() => latest.current()} /> : undefined,
      // The swipe from an iPhone's edge only knows the whole page.
      gestureEnabled: isInside ? false : undefined,
    });
  }, [navigation, isInside, latest]);
}
