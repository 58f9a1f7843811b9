/*
 * Renders a themed button that tracks the promise of its own press handler. `colorsOf` picks the
 * colors for the variant, and `press` wraps `onPress` to switch the busy state on and off. That
 * state is joined with the caller's `isBusy` and handed to `Touchable`. A dialog's context can
 * turn off touches for the buttons that don't close it.
 */
import { type ReactNode, use, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { t, type TextKey } from '../texts';
import { readableOn, type Theme, useTheme } from '../theme';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';
import { UnreadDialogContext } from './UnreadDialogContext';

export type ButtonVariant = 'primary' | 'positive' | 'negative' | 'outline' | 'plain';

export interface ButtonProps extends Omit<TouchableProps, 'children'> {
  /** A key of `ui-kit/texts`. Use `title` for any other text. */
  text?: TextKey;
  title?: string;
  variant?: ButtonVariant;
  /** Replaces the theme's color in a primary button. */
  color?: string;
  textStyle?: StyleProp<TextStyle>;
  /** Rendered before the caption, in the same color. */
  icon?: (color: string) => ReactNode;
  /** False if a loader over the screen already shows that the promise of `onPress` is pending. */
  hasSpinner?: boolean;
}

/**
 * `color` only affects `primary`. Without a `border`, the button uses `fill` for its border, so
 * the border's width is the same in all variants.
 */
function colorsOf(
  { Colors }: Theme,
  variant: ButtonVariant,
  color = Colors.PrimaryColor,
): { fill: string; textColor: string; border?: string } {
  switch (variant) {
    case 'primary':
      return { fill: color, textColor: readableOn(color, Colors.PrimaryInvertedColor) };
    case 'positive':
      return {
        fill: Colors.DialogPositiveButton,
        textColor: readableOn(Colors.DialogPositiveButton, Colors.DialogPositiveButtonText, Colors.PrimaryDarkColor),
      };
    case 'negative':
      return {
        fill: Colors.DialogNegativeButton,
        textColor: readableOn(Colors.DialogNegativeButton, Colors.DialogNegativeButtonText, Colors.PrimaryDarkColor),
        border: Colors.DialogNegativeButtonText,
      };
    case 'outline': {
      // The fill is transparent, so the text has to be readable on the page behind it.
      const textColor = readableOn(Colors.DefaultPageBackground, Colors.PrimaryColor, Colors.PrimaryDarkColor);
      return { fill: 'transparent', textColor, border: textColor };
    }
    case 'plain':
      return {
        fill: 'transparent',
        textColor: readableOn(Colors.DefaultPageBackground, Colors.PrimaryColor, Colors.PrimaryDarkColor),
      };
  }
}

/** Shows a spinner and ignores presses while `isBusy`, or until the promise that `onPress` returns has settled. */
export function Button({
  text,
  title,
  variant = 'primary',
  color,
  style,
  textStyle,
  icon,
  hasSpinner = true,
  onPress,
  ...rest
}: ButtonProps) {
  const theme = useTheme();
  const [isRunning, setRunning] = useState(false);
  const isBusy = rest.isBusy || isRunning;
  // Compared by identity: while the context holds a function, only a button that gets this very
  // function as `onPress` takes touches. An arrow function around it would not match.
  const closeUnread = use(UnreadDialogContext);
  const press = () => {
    const result = onPress?.();
    // With `hasSpinner` false, or a result that isn't a `Promise`, the button doesn't become busy
    // by itself.
    if (hasSpinner && result instanceof Promise) {
      const end = () => setRunning(false);
      setRunning(true);
      // `end` handles both outcomes, so a failed action frees the button too. The original promise
      // is returned, so its rejection still reaches whoever awaits it.
      result.then(end, end);
    }
    return result;
  };
  const { fill, textColor, border } = colorsOf(theme, variant, color);
  // The order of props matters: an `aria-label` in `rest` replaces the one above it, while the
  // joined `isBusy` replaces the caller's. The caption turns transparent instead of being removed,
  // so it keeps its space under the wheel.
  return (
    <Touchable
      aria-label={rest.labelSuffix ? (text ? t(text) : title) : undefined}
      {...rest}
      isBusy={isBusy}
      onPress={onPress && press}
      pointerEvents={closeUnread && onPress !== closeUnread ? 'none' : rest.pointerEvents}
      style={[
        styles.button,
        { backgroundColor: fill, borderColor: border ?? fill, borderRadius: theme.Space.Small },
        !!icon && styles.withIcon,
        !!rest.disabled && styles.disabled,
        style as StyleProp<ViewStyle>,
      ]}
    >
      {icon && !isBusy && icon(textColor)}
      <Text
        text={text}
        size="TextSize"
        weight="600"
        color={textColor}
        align="center"
        style={[textStyle, isBusy && styles.hidden]}
      >
        {title}
      </Text>
      {isBusy && <ActivityIndicator color={textColor} style={styles.wheel} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48, paddingHorizontal: 16, paddingVertical: 10, borderWidth: 1, justifyContent: 'center' },
  withIcon: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  disabled: { opacity: 0.45 },
  hidden: { opacity: 0 },
  wheel: { position: 'absolute', alignSelf: 'center' },
});
