import { Platform, type ViewProps } from 'react-native';

/** Tells screen readers that a view is busy. Not on Android, which would say "busy" instead of its text. */
export const busyWhen = (isBusy: boolean): ViewProps =>
  Platform.OS === 'android' ? {} : { 'aria-busy': isBusy || undefined };
