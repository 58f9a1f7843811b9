/*
 * Shows the three steps of a password reset as pages side by side, with activeIndex from the store
 * deciding which one is in view. The form checks the input and reports through callbacks, and the
 * store behind them changes the step. The state of the address, the consent, the code and the
 * passwords lives in hooks of the parent component, not in the pages. That is how the last step
 * can still send the code typed in the step before.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TenantConfiguration } from '#/config/tenants';
import { Input, Text, Touchable } from '#/ui-kit/base';
import { navigateBack } from '#/ui-kit/navigation';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { KeyboardAccessoryView, KeyboardAccessoryViewId } from '#/ui-kit/widgets/KeyboardAccessoryView';
import { Loader } from '#/ui-kit/widgets/Loader';
import type { CodeFormProps } from './components/codeForm';
import { CodeFields } from './components/CodeFields';
import { ConsentRow } from './components/ConsentRow';
import { isEmailAddress } from './components/isEmailAddress';
import { NewPasswordFields } from './components/NewPasswordFields';
import { noAutocorrect } from './components/PasswordInput';
import { isNewPassword, withoutSpaces } from './components/passwordRules';
import { showPolicySheet } from './components/PolicySheet';
import { SignInLayout } from './components/SignInLayout';
import { SlidingPages } from './components/SlidingPages';
import { SubmitButton } from './components/SubmitButton';
import { validateFields, useValidatedField, useNewPassword } from '#/ui-kit/widgets/useValidatedField';
import { useCodeEntry } from './components/useCodeEntry';
import { useConsent } from './components/useConsent';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';

/**
 * onOtpSubmit is left out of the inherited props and declared again below, because here it takes
 * the new password as a second argument.
 */
interface ForgotPasswordFormProps extends Omit<CodeFormProps, 'onOtpSubmit'> {
  onSubmit: (email: string) => void;
  /** Returns from the new password to the code. */
  onBackToCode: () => void;
  /** Continues to the new password. The server checks the code together with it. */
  onVerify: () => void;
  onOtpSubmit: (code: string, newPassword: string) => unknown;
}

/** Three steps: the e-mail address, the code and the new password. */
export function ForgotPasswordForm({
  isLoading,
  activeIndex,
  otpTime,
  onSubmit,
  onCancel,
  onBackToCode,
  onVerify,
  onOtpSubmit,
}: ForgotPasswordFormProps) {
  const { Colors } = useTheme();
  // One tenant flag controls both the consent row and the check, so a hidden row can't block the
  // user. The hook is called either way, since hooks must run in the same order on each render.
  const { needsConsentForReset: needsConsent } = useTenant();
  // The result isn't used. The address error below is built with t() during rendering, so a change
  // of language reaches it only through a new render.
  useLanguage();
  // The error text depends on what was typed: an empty field asks for an address, while 'ab' is
  // reported as badly formatted.
  const email = useValidatedField(isEmailAddress);
  const consent = useConsent(needsConsent);
  // Holds the password and its confirmation as two fields. The whole object is spread into
  // NewPasswordFields, and submitPassword checks both.
  const newPassword = useNewPassword(isNewPassword);

  // The order matters: consent is checked after the address has passed, and onSubmit runs when
  // both are in order. The keyboard's submit key and the button share this path.
  const submitEmail = () => validateFields(email) && consent.check() && onSubmit(email.text);
  // Empties the input of the first and third steps. The code isn't cleared here because
  // useCodeEntry owns it, and that hook also receives this function.
  const onClear = () => {
    email.clear();
    consent.clear();
    newPassword.password.clear();
    newPassword.confirmation.clear();
  };
  // Owns the code for the second and third steps. fields feeds the code page and supplies
  // fields.code to submitPassword, while onShown is called by the sliding pages. Leaving the
  // password step uses onBack, which sets the index to 2 again, and onCancel is a separate way
  // out.
  const { fields, onShown } = useCodeEntry({
    activeIndex,
    isLoading,
    otpTime,
    onClear,
    onCancel,
    onBack: onBackToCode,
  });
  // Both password fields must pass before anything is sent. The code goes along as it was entered
  // on the previous page.
  const submitPassword = () =>
    validateFields(newPassword.password, newPassword.confirmation) &&
    onOtpSubmit(fields.code, newPassword.password.text);
  // Confirming the policy sheet gives the consent, so the user needn't tick the row as well.
  const readPolicy = () =>
    showPolicySheet({
      address: `${TenantConfiguration.Velmora.DefaultUrl}/velmora/velmora-password-kvkk.html`,
      onConfirm: consent.give,
    });

  // activeIndex counts from 1 and the pages from 0, so 1, 2 and 3 become pages 0, 1 and 2. A new
  // step must be added at the matching place among the children, or the index will point to the
  // wrong page.
  return (
    <SignInLayout hasHeader>
      <SlidingPages index={activeIndex - 1} onShown={onShown}>
        <Step title="forgot_password_header_word" description="forgot_password_description">
          <Input
            {...noAutocorrect}
            testID="login_email"
            placeholderKey="login_field_email"
            keyboardType="email-address"
            autoComplete="email"
            inputAccessoryViewID={KeyboardAccessoryViewId}
            value={email.text}
            // Suggestions of keyboards and pasted addresses often end with a space.
            onChangeText={(text) => email.change(text.trim())}
            onSubmitEditing={submitEmail}
            ref={email.field}
            isInvalid={email.hasError}
            error={
              email.hasError
                ? `*${email.text ? t('error_length_email_format') : ` ${t('error_required_email')}`}`
                : null
            }
          />
          {needsConsent && <ConsentRow {...consent.row} onRead={readPolicy} />}
          <SubmitButton
            text="forgot_password_button"
            isBusy={isLoading}
            onPress={submitEmail}
            style={!isEmailAddress(email.text) && styles.incomplete}
          />
          <Touchable role="link" eventName="reset_password_remember" onPress={() => navigateBack()} style={styles.back}>
            <Text text="reset_password_remember" align="center" />
            <Text text="reset_password_remember_2" align="center" color="PrimaryColor" style={styles.underlined} />
          </Touchable>
        </Step>
        <Step title="confirm_code_header_word" description="forgot_password_email_confirm_code_description">
          <CodeFields
            {...fields}
            notReceivedText="login_email_not_received"
            resendText="email_confirm_resend_button_again"
            resendStyle={styles.underlined}
            otpProps={{
              cellStyle: { borderWidth: 1, borderColor: Colors.SecondaryTextColor },
              textStyle: { fontWeight: '700', color: Colors.PrimaryTextColor },
            }}
            onVerify={onVerify}
          />
        </Step>
        <Step title="navigation_change_password_word" description="forgot_change_password_description">
          <NewPasswordFields
            {...newPassword}
            placeholders={['login_fields_new_password', 'login_fields_new_password_confirm']}
            clean={withoutSpaces}
            showsErrors
            showsStrength
          />
          <SubmitButton
            eventName="changePassword"
            text="login_button_change_password"
            isBusy={isLoading}
            onPress={submitPassword}
          />
        </Step>
      </SlidingPages>
      <KeyboardAccessoryView />
      <Loader isLoading={isLoading} />
    </SignInLayout>
  );
}

interface StepProps {
  title: TextKey;
  description: TextKey;
  children: ReactNode;
}

function Step({ title, description, children }: StepProps) {
  // The theme's Text sizes are renamed because Text is already the component used below. The
  // heading is 6 larger than the theme's largest header size: 30 where that is 24.
  const { Space, Text: Sizes } = useTheme();
  return (
    <View style={{ paddingHorizontal: Space.Medium, gap: Space.Standard }}>
      <Text text={title} role="heading" size={Sizes.HeaderHugeSize + 6} weight="700" />
      <Text text={description} color="SoftGray" />
      {children}
    </View>
  );
}

/**
 * The incomplete style dims the first button while the address isn't valid, but the button can
 * still be pressed. submitEmail then marks the field and shows the reason.
 */
const styles = StyleSheet.create({
  incomplete: { opacity: 0.7 },
  back: { padding: 8, gap: 2 },
  underlined: { textDecorationLine: 'underline' },
});
