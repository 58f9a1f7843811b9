/*
 * Provides the first step of a sign-in by phone and hands the rest to CodeSignIn. The digits live
 * here, and send is the one path to onPhoneNumberSubmit: the arrow button, the keyboard's submit
 * key and CodeSignIn's refresh all use it. The number stays in state after sending, so a refresh
 * requests a code for the same phone.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Icon } from '#/ui-kit/base/Icon';
import { Text } from '#/ui-kit/base/Text';
import { Touchable } from '#/ui-kit/base/Touchable';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme, visibleOn } from '#/ui-kit/theme';
import { phoneLength } from '#/ui-kit/widgets/phoneNumber';
import type { CodeFormProps } from './codeForm';
import { CodeSignIn } from './CodeSignIn';
import { PhoneInput } from './PhoneInput';

interface LoginContentProps extends CodeFormProps {
  /** Sends a code to this number. */
  onPhoneNumberSubmit: (phone: string) => void;
}

/** Sign-in with a phone number and a code. */
export function LoginContent({ onPhoneNumberSubmit, ...form }: LoginContentProps) {
  const { Colors, Space } = useTheme();
  useLanguage();
  // Holds what PhoneInput reports, without the country code. Clearing it also disables the button.
  const [phone, setPhone] = useState('');

  const canSend = phone.length === phoneLength;
  const send = () => {
    // Needed although the button is disabled for an incomplete number, because the submit key and
    // onRefresh call this function without going through the button.
    if (!canSend) return;
    Keyboard.dismiss();
    onPhoneNumberSubmit(phone);
  };

  return (
    <CodeSignIn
      {...form}
      title={t('login_otp_header')}
      description={t('login_otp_description')}
      onClear={() => setPhone('')}
      onRefresh={send}
    >
      <Text text="login_content_title" color="SoftGray" align="center" />
      <View style={styles.row}>
        <PhoneInput
          digits={phone}
          onChangeDigits={setPhone}
          autoFocus
          onSubmitEditing={send}
          containerStyle={styles.phone}
        />
        <Touchable
          aria-label={t('login_button')}
          eventName="login_button"
          disabled={!canSend}
          isBusy={form.isLoading}
          onPress={send}
          style={[
            styles.next,
            { backgroundColor: Colors.PrimaryColor, borderRadius: Space.Small },
            !canSend && styles.disabled,
          ]}
        >
          <Icon outline="arrow-right" size={24} color={visibleOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)} />
        </Touchable>
      </View>
    </CodeSignIn>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  phone: { flex: 1 },
  next: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
});
