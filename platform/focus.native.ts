import { AccessibilityInfo, type HostInstance } from 'react-native';

/** Phones move the focus by themselves. */
export const moveFocusTo = (_view: unknown) => () => undefined;
export const focusSelectedOption = (_list: unknown) => undefined;
export const focusScreen = (_page: unknown) => undefined;
export const restoreFocus = () => undefined;

export const isFocusVisible = () => false;
export const hasFocus = (_view: unknown) => false;

/** Leads a screen reader to a field that is no text, or to the first control in a view. */
export function focusControl(view: HostInstance | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
}
