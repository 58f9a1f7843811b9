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
  /** The size of the placeholder. */
  width?: DimensionValue;
  height?: number;
  /** Shown if there is no value. */
  none?: ReactNode;
}

/**
 * Shows a value, a placeholder while it loads, or a retry button. Use it for numbers and charts, which would look like
 * 0 while they are unknown.
 */
export function AsyncValue<T>({ value, children, width = 56, height = 18, none = null }: Props<T>) {
  const { isLoading, retry } = useLoadStatus();
  useLanguage();
  if (value !== null && value !== undefined) return children(value);
  if (isLoading) return <Skeleton width={width} height={height} />;
  return retry ? <RetryButton onRetry={retry} /> : none;
}

/** Retries when the user presses it or returns to the app. */
export function RetryButton({ onRetry }: { onRetry: () => void }) {
  useRetryOnAppFocus(onRetry);
  return <RetryIcon onRetry={onRetry} />;
}
