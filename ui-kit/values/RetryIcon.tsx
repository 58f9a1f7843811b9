/*
 * Draws a pressable redo icon that hands each press to its caller and keeps no state about loading
 * or failure itself.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { Icon, type IconProps } from '../base/Icon';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';

interface Props extends Pick<IconProps, 'size' | 'color'> {
  onRetry: () => void;
  /**
   * Comes after the built-in `alignSelf: 'center'`, so a caller can override the centering.
   */
  style?: StyleProp<ViewStyle>;
}

/** Shown in place of a single value that couldn't be loaded. */
export const RetryIcon = ({ onRetry, size = 18, color = 'SecondaryTextColor', style }: Props) => (
  <Touchable
    eventName="try_again"
    aria-label={t('dialog_try_again_button')}
    hitSlop={12}
    onPress={onRetry}
    style={[{ alignSelf: 'center' }, style]}
  >
    <Icon name="redo" size={size} color={color} />
  </Touchable>
);
