import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import {
  Platform,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { announce } from '#/platform/announce';
import { latinDigits } from '#/platform/latinDigits';
import { maxFontScale, useScreenSize } from '#/platform/screen';
import { t, type TextKey, useLanguage } from '../texts';
import { familyOf, lineHeightOf, useTheme } from '../theme';
import { readableColorOf, Text } from './Text';

export interface InputProps extends Omit<TextInputProps, 'placeholder'> {
  placeholderKey?: TextKey;
  placeholder?: string;
  /** Shown above the field. */
  title?: string;
  /** Shown below the field, which gets a red border, and announced by screen readers. */
  error?: string | null;
  /** The field is empty or wrong. It turns red, or with 'unmarked', only screen readers say it. */
  isInvalid?: boolean | 'unmarked';
  /** Rendered inside the frame, before and after the text. */
  before?: ReactNode;
  after?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  frameStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TextInputInstance>;
}

/** The red background of fields with `isInvalid`. */
export const invalidFieldStyle = { backgroundColor: '#F9D3D3' };

export function Input({
  placeholderKey,
  placeholder,
  title,
  error,
  isInvalid,
  before,
  after,
  containerStyle,
  frameStyle,
  style,
  onFocus,
  onBlur,
  onChangeText,
  accessibilityLabel,
  ...rest
}: InputProps) {
  const theme = useTheme();
  const { Colors, Fonts, Space, Text: Sizes } = theme;
  const { width } = useScreenSize();
  useLanguage();
  const [isFocused, setFocused] = useState(false);
  useAnnouncedError(error, isFocused);
  const hint = placeholderKey ? t(placeholderKey) : placeholder;
  const name = accessibilityLabel ?? title ?? hint;
  const isEmpty = rest.value === '' && !rest.multiline;
  const fontSize = isEmpty ? Math.min(Sizes.TextFieldSize, sizeToFit(hint, width)) : Sizes.TextFieldSize;
  const border = error ? Colors.ErrorColor : isFocused ? Colors.PrimaryColor : Colors.ShadowColor;

  return (
    <View style={containerStyle}>
      {!!title && (
        <Text size="SmallSize" weight="600" style={styles.title}>
          {title}
        </Text>
      )}
      <View
        style={[
          styles.frame,
          { backgroundColor: Colors.DefaultBackground, borderColor: border, borderRadius: Space.Small },
          isInvalid === true && invalidFieldStyle,
          frameStyle,
        ]}
      >
        {before}
        <TextInput
          accessibilityLabel={isInvalid || error ? `${name}, ${error || t('field_wrong')}` : name}
          maxFontSizeMultiplier={maxFontScale}
          placeholderTextColor={readableColorOf(theme, 'SecondaryTextColor')}
          // In browsers, Enter keeps the focus in a form. In a search field, it closes the keyboard above the results.
          blurOnSubmit={Platform.OS === 'web' ? rest.enterKeyHint === 'search' : undefined}
          {...rest}
          placeholder={hint}
          // Only fields for numbers set an `inputMode`.
          onChangeText={(text) => onChangeText?.(rest.inputMode ? latinDigits(text) : text)}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[
            styles.input,
            {
              color: Colors.PrimaryTextColor,
              fontSize,
              lineHeight: lineHeightOf(Fonts.Default, Sizes.TextFieldSize),
            },
            familyOf(Fonts.Default, '400'),
            rest.multiline && styles.tall,
            style,
          ]}
        />
        {after}
      </View>
      {!!error && (
        <Text size="SmallSize" color="ErrorColor" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

/** Announces an error, unless it has moved the focus to this field: screen readers then say it with the name. */
function useAnnouncedError(error: string | null | undefined, isFocused: boolean): void {
  const previous = useRef<{ error?: string | null; isFocused?: boolean }>({});
  useEffect(() => {
    const hasMovedFocus = isFocused && !previous.current.isFocused;
    if (error && error !== previous.current.error && !hasMovedFocus) announce(error);
    previous.current = { error, isFocused };
  }, [error, isFocused]);
}

/** Returns the font size at which a field as wide as the screen shows the whole placeholder. */
const sizeToFit = (hint = '', width: number) => (width - 56) / (hint.length * 0.55);

const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  frame: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, paddingHorizontal: 12, gap: 8 },
  // The frame shows the focus, so hide the browser's outline.
  input: { flex: 1, minWidth: 0, minHeight: 48, paddingVertical: 8, outlineWidth: 0, outlineColor: 'transparent' },
  tall: { minHeight: 96, textAlignVertical: 'top' },
  error: { marginTop: 4 },
});
