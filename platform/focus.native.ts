import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Phones manage the focus themselves. */
export const moveFocusTo = (_view: unknown) => () => undefined;
export const focusSelectedOption = (_list: unknown) => undefined;
export const focusScreen = (_page: unknown) => undefined;
export const restoreFocus = () => undefined;

export const isFocusVisible = () => false;
export const hasFocus = (_view: unknown) => false;

/** Moves a screen reader to a control, or to the first one in a view. */
export function focusControl(view: HostInstance | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}
