import { StyleSheet } from 'react-native';
import { Input, type InputProps } from '#/ui-kit/base/Input';
import { Text } from '#/ui-kit/base/Text';
import { phoneDigits, phoneText } from '#/ui-kit/widgets/phoneNumber';
import { useCaret } from '#/ui-kit/widgets/useCaret';

interface PhoneInputProps extends Omit<InputProps, 'value' | 'onChangeText'> {
  /** Without spaces and parentheses. */
  digits: string;
  onChangeDigits: (digits: string) => void;
}

/** A field for a Turkish mobile number. The value doesn't include the country code in front of the field. */
export function PhoneInput({ digits, onChangeDigits, ...rest }: PhoneInputProps) {
  const number = phoneText(digits);
  const keepCaret = useCaret(number);
  return (
    <Input
      testID="login_phone_number"
      placeholderKey="phone_number_input"
      inputMode="tel"
      autoComplete="tel-national"
      before={
        <Text weight="600" style={styles.countryCode}>
          +90
        </Text>
      }
      {...rest}
      value={number}
      onChange={keepCaret}
      onChangeText={(text) => onChangeDigits(phoneDigits(text))}
    />
  );
}

const styles = StyleSheet.create({ countryCode: { opacity: 0.8 } });
