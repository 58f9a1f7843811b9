import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { latinDigits } from '#/platform/latinDigits';
import { useScreenSize } from '#/platform/screen';
import { Text } from '../base/Text';
import { t } from '../texts';
import { useTheme } from '../theme';
import { codeAfter } from './codeAfter';

export interface IOtpFormProps {
  /** The number of digits. */
  count?: number;
  otpProps?: {
    cellStyle?: StyleProp<ViewStyle>;
    cellStyleFocused?: StyleProp<ViewStyle>;
    textStyle?: StyleProp<TextStyle>;
  };
  /** Called after every change, even if the code is incomplete. */
  onSubmit?: (code: string) => void;
  ref?: Ref<OtpForm>;
}

export interface OtpForm {
  handleReset(): void;
  focus(): void;
}

/**
 * Entry of a one-time code, a cell for each digit. One real field lies over the cells, so that pasting, the
 * phone's suggestion from a message and screen readers work as in any other field.
 */
export function OtpFormContent({ count = 6, otpProps = {}, onSubmit, ref }: IOtpFormProps) {
  const { Colors, Space } = useTheme();
  const { width } = useScreenSize();
  const [password, setPassword] = useState('');
  const [isFocused, setFocused] = useState(false);
  const field = useRef<TextInputInstance>(null);
  /** The wrong code that the user comes back to. On phones, the field keeps it while they type the first new digits. */
  const wrongCode = useRef('');
  useImperativeHandle(ref, () => ({ handleReset: () => setPassword(''), focus: () => field.current?.focus() }), []);

  const change = (text: string) => {
    const digits = latinDigits(text).replace(/\D/g, '');
    const code = codeAfter(password, digits, { count, wrongCode: wrongCode.current });
    if (!digits.startsWith(wrongCode.current)) wrongCode.current = '';
    setPassword(code);
    // Closes the keyboard.
    if (code.length === count) field.current?.blur();
    onSubmit?.(code);
  };

  const focused = isFocused ? Math.min(password.length, count - 1) : -1;
  const cell: ViewStyle = {
    width: Math.min((width - 150) / count, 64),
    borderRadius: Space.MidSmall,
    borderColor: Colors.LightGray,
    backgroundColor: Colors.DefaultBackground,
  };
  return (
    <View style={[styles.row, { gap: Space.MidSmall }]}>
      {Array.from({ length: count }, (_cell, index) => (
        <View
          key={index}
          aria-hidden
          style={[
            styles.cell,
            cell,
            otpProps.cellStyle,
            index === focused && { borderColor: Colors.PrimaryColor },
            index === focused && otpProps.cellStyleFocused,
          ]}
        >
          {password[index] ? (
            <Text size="HeaderHugeSize" weight="600" color="PrimaryColor" style={otpProps.textStyle}>
              {password[index]}
            </Text>
          ) : (
            <View style={styles.dot} />
          )}
        </View>
      ))}
      <TextInput
        ref={field}
        testID="login_otp_input"
        aria-label={t('confirm_code_header_word')}
        value={password}
        onChangeText={change}
        onFocus={() => {
          wrongCode.current = password.length === count ? password : '';
          setFocused(true);
        }}
        onBlur={() => setFocused(false)}
        // Room for a pasted code, with blanks or dashes between its digits, behind the old one.
        maxLength={count * 3}
        inputMode="numeric"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        caretHidden
        selection={{ start: password.length, end: password.length }}
        style={styles.field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center' },
  cell: { height: 50, borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: '#000000', opacity: 0.2 },
  // iOS Safari zooms in when the user focuses a field with a smaller font.
  field: { ...StyleSheet.absoluteFill, opacity: 0.02, color: 'transparent', fontSize: 16, outlineWidth: 0 },
});
