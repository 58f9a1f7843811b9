import { useEffect, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';

interface NextPageOptions {
  /** Others after each answer, the same ones as long as nothing has come. */
  rows: readonly unknown[];
  isLoading: boolean;
  horizontal?: boolean | null;
  onEndReached?: () => void;
}

/**
 * When a list asks for its next page: once at the end of its rows, again when a request has ended there without new
 * ones, and for whoever scrolls on at the end after a page that has failed.
 */
export function useNextPage({ rows, isLoading, horizontal, onEndReached }: NextPageOptions) {
  // How many rows there were when the next page was asked for, and with which rows the end was reached too early.
  const askedAt = useRef(-1);
  const reachedWith = useRef<readonly unknown[] | null>(null);
  const endedAt = useRef(0);

  const reachEnd = () => {
    if (isLoading) reachedWith.current = rows;
    else if (rows.length > 0 && askedAt.current !== rows.length) {
      askedAt.current = rows.length;
      onEndReached?.();
    }
  };

  useEffect(() => {
    if (isLoading) return;
    const isStillAtEnd = reachedWith.current === rows;
    reachedWith.current = null;
    askedAt.current = -1;
    endedAt.current = Date.now();
    if (isStillAtEnd) reachEnd();
    // Only the end of a request matters here.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isLoading]);

  // The list tells of its end once. There, a finger or a wheel no longer moves anything, but means to.
  const isAtEnd = useRef(false);
  const retryAtEnd = () => {
    if (isAtEnd.current && Date.now() - endedAt.current > 1000) reachEnd();
  };
  const followScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const side = horizontal ? 'width' : 'height';
    const left = contentSize[side] - layoutMeasurement[side] - contentOffset[horizontal ? 'x' : 'y'];
    isAtEnd.current = left < 40;
    retryAtEnd();
  };

  return {
    reachEnd,
    followScroll,
    /** For the view around the list. */
    attempts: { onTouchEnd: retryAtEnd, ...(Platform.OS === 'web' && { onWheel: retryAtEnd }) },
    /** Whether the request that runs is for a further page. */
    isForNextPage: () => askedAt.current !== -1,
  };
}
