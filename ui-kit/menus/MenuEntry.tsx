/*
 * Renders one option of an open list as a touchable with the radio role, which fits the
 * `radiogroup` that `DropDown` uses by default; the caller decides what is chosen and handles the
 * press.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '../base/Touchable';

interface MenuEntryProps {
  isChosen: boolean;
  eventName?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** An option in a `DropDown`. */
export function MenuEntry({ isChosen, style, ...rest }: MenuEntryProps) {
  return <Touchable {...rest} role="radio" aria-checked={isChosen} style={[styles.entry, style]} />;
}

const styles = StyleSheet.create({
  entry: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 10, justifyContent: 'center' },
});
