import type { ReactNode } from 'react';
import type { DimensionValue } from 'react-native';
import { Skeleton } from '../base/Skeleton';
import { useLoadStatus } from '../loadStatus';
import { useLanguage } from '../texts';
import { useRetryOnAppFocus } from '../useRetryOnAppFocus';
import { RetryIcon } from './RetryIcon';

interface Props<T> {
  value: T | null | undefined;
  children: (value: T) => ReactNode;
  /** The room that it takes until it is there. */
  width?: DimensionValue;
  height?: number;
  /** In place of a value that nobody has. */
  none?: ReactNode;
}

/**
 * A figure, a chart or a balance, which must not read as 0 while nobody knows it: it is on its way, or could not be
 * loaded and can be asked for again, or is there.
 */
export function AsyncValue<T>({ value, children, width = 56, height = 18, none = null }: Props<T>) {
  const { isLoading, retry } = useLoadStatus();
  useLanguage();
  if (value !== null && value !== undefined) return children(value);
  if (isLoading) return <Skeleton width={width} height={height} />;
  return retry ? <RetryButton onRetry={retry} /> : none;
}

/** Asks again when somebody presses it, or comes back to the application. */
export function RetryButton({ onRetry }: { onRetry: () => void }) {
  useRetryOnAppFocus(onRetry);
  return <RetryIcon onRetry={onRetry} />;
}
