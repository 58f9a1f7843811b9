/*
 * Leads through three pages, for the address, the code and the new password, and then signs the
 * person in. The components only dispatch: setting the username sends the mail, activeIndex moves
 * the pages, and the password is stored before the code so that both are in the slice for the
 * login. An answer with a token opens the success sheet, and its button completes the sign-in,
 * loads the stories and ends at Main. A guest token has to be in the slice before the mail is
 * asked for, which is why mounting loads one.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TenantConfiguration } from '../../../config/tenants';
import {
  myAuthAction,
  myAuthConst,
  myAuthEpic,
  myAuthReducer,
  myMechanicAction,
  myMechanicConst,
  myMechanicEpic,
} from '../../../data';
import { createScreenStore, onFailure, onSet, onSuccess, type Run, type StateOf } from '../../../data/core';
import type { TokenResponse } from '../../../data/records';
import {
  Button,
  connectSlice,
  Input,
  KeyboardAccessoryView,
  KeyboardAccessoryViewId,
  Loader,
  navigateBack,
  reset,
  Text,
  Touchable,
  useTheme,
} from '../../../ui-kit';
import { Dialog } from '../../../ui-kit/dialog';
import { CodePage } from '../../../ui-kit/sign-in/CodePage';
import { ConsentRow } from '../../../ui-kit/sign-in/ConsentRow';
import { isEmailAddress } from '../../../ui-kit/sign-in/isEmailAddress';
import { NewPasswordFields, wrongField } from '../../../ui-kit/sign-in/NewPasswordFields';
import { asTyped } from '../../../ui-kit/sign-in/PasswordInput';
import { isNewPassword } from '../../../ui-kit/sign-in/passwordRules';
import { showPolicySheet } from '../../../ui-kit/sign-in/PolicySheet';
import { SignInPage } from '../../../ui-kit/sign-in/SignInPage';
import { SlidingPages } from '../../../ui-kit/sign-in/SlidingPages';
import { SubmitButton } from '../../../ui-kit/sign-in/SubmitButton';
import { TenantLogo } from '../../../ui-kit/sign-in/TenantLogo';
import { useCheckedText, useNewPassword } from '../../../ui-kit/sign-in/useCheckedText';
import { useCodeEntry } from '../../../ui-kit/sign-in/useCodeEntry';
import { t, useLanguage } from '../../../ui-kit/texts';
import type { ScreenProps } from '../../routes/params';
import { systemConst } from '../../systemConst';
import { tell } from '../../ui/notice';
import { loadGuestToken, sendCode, showCodePage, tellRefusal } from './codeSteps';
import { completeSignIn, tellDescription } from './completeSignIn';
import { SignInScreen } from './SignInScreen';

const { accessToken, activeIndex, username, password, otpTime } = myAuthReducer;
const slices = { currentInfo: { accessToken, activeIndex, username, password, otpTime } };
type State = StateOf<typeof slices>;

const validMinutes = 30;

/**
 * Storing the address is what sends the mail. The token is read from the state at that moment, and
 * a null address is sent as an empty string.
 */
const setEmailAddress = onSet(myAuthAction.setUsername, (address, { meta, state }: Run<State>) =>
  myAuthAction.sendEmail.trigger({ AccessToken: state.currentInfo.accessToken, EmailAddress: address ?? '' }, meta),
);
/**
 * Only tells of the failure; activeIndex is left alone, so the person stays on the address page
 * and can try again.
 */
const sendMailFail = onFailure(myAuthAction.sendEmail, () => tell({ text: 'dialog_error_occurred' }));

const loginUser = onSuccess(myAuthAction.loginUser, (answer, { meta }) => {
  // A request can succeed and still bring no token. That counts as a refusal: its description is
  // shown and no success sheet opens.
  if (!answer?.access_token) {
    tellDescription(answer);
    return null;
  }
  showSuccess(answer);
  // The code has done its work; its end would put another dialog in this one's place.
  return myAuthAction.setOtpTime.trigger('', meta);
});

// The stories are only warmed up for the home screen, so a failure keeps nobody here.
const openMain = () => reset('Main');
/**
 * Both outcomes lead on, so the way to Main hangs on the request ending, not on what it brings.
 */
const loadStories = [onSuccess(myMechanicAction.loadStories, openMain), onFailure(myMechanicAction.loadStories, openMain)];

/**
 * The function given to sendCode takes the address and the password from the slice, not from the
 * form, so both have to be stored by the time it runs.
 */
const forgotStore = createScreenStore(slices, [
  myAuthEpic.sendEmail,
  myAuthEpic.loginUser,
  myMechanicEpic.loadStories,
  setEmailAddress,
  showCodePage(myAuthAction.sendEmail, validMinutes),
  sendMailFail,
  sendCode<State>(systemConst.GrantTypeEmail, ({ currentInfo }) => ({
    email: currentInfo.username ?? '',
    password: currentInfo.password ?? '',
  })),
  loginUser,
  tellRefusal,
  ...loadStories,
]);

/**
 * The pause between closing the success sheet and going on with the sign-in.
 */
const closingMs = 200;

/** The new password holds already; the person is signed in once they say so. */
function showSuccess(answer: TokenResponse): void {
  // Closes the sheet first and signs in only after the pause, so that the sheet is not still
  // closing while the next steps begin.
  const goOn = () => {
    Dialog?.close();
    setTimeout(() => {
      void completeSignIn(answer, {
        needsNoApplication: true,
        fields: [{ Code: 'PrivacyPolicy', Value: '1' }],
        // Does not open Main itself: it asks for the stories, and the loadStories steps of this
        // store do so when the answer or the failure comes.
        openNext: () => forgotStore.dispatch(myMechanicAction.loadStories.triggerWithName('currentInfo', 'missions')),
      });
    }, closingMs);
  };
  // The kind of dialog and of buttons is set before the content is created; 'InContent' goes with
  // the sheet, which brings its own confirm button.
  Dialog?.setDialogType('BottomSheet');
  Dialog?.setDialogButtonType('InContent');
  Dialog?.createContent('', <SuccessSheet onConfirm={goOn} />, null);
}

function SuccessSheet({ onConfirm }: { onConfirm: () => void }) {
  const { AppTheme } = useTheme();
  return (
    <View style={styles.sheet}>
      {AppTheme.includes('Velmora') && <TenantLogo name="Velmora" />}
      <Text text="reset_password_success_title" size={24} weight="600" align="center" style={styles.sheetTitle} />
      <Text text="reset_password_success_desc" size={14} color="#5F6269" align="center" style={styles.sheetText} />
      <Button label="dialog_confirm_button" text="dialog_confirm_button" onPress={onConfirm} />
    </View>
  );
}

interface ForgotPasswordContentProps {
  isLoading?: boolean;
  /**
   * Counts from 1: the address is 1, the code 2 and the new password 3. SlidingPages counts from 0
   * and is therefore given one less.
   */
  activeIndex: number;
  otpTime: string;
  onSubmit: (email: string) => void;
  onCancel: () => void;
  onVerify: () => void;
  onOtpSubmit: (code: string, newPassword: string) => void;
}

/**
 * Takes out white space anywhere in the text, not just at the ends: " ab c" becomes "abc".
 */
const withoutBlanks = (text: string) => text.replace(/\s/g, '');

function ForgotPasswordBase({
  isLoading,
  activeIndex: page,
  otpTime: expiry,
  onSubmit,
  onCancel,
  onVerify,
  onOtpSubmit,
}: ForgotPasswordContentProps) {
  const { AppTheme, Space } = useTheme();
  useLanguage();
  const email = useCheckedText(isEmailAddress);
  const [hasConsent, setConsent] = useState(false);
  const fresh = useNewPassword(isNewPassword);

  const needsConsent = AppTheme.includes('Velmora');
  // Judged from the text at each render, apart from email.hasError, so the button can be dimmed
  // without an error being shown under the field.
  const canSend = isEmailAddress(email.text);
  // Shared by the button and the keyboard's submit key, so the conditions stand here and not on
  // the button: a valid address and, where the theme asks for it, consent.
  const send = () => canSend && (hasConsent || !needsConsent) && onSubmit(email.text);
  // Empties the whole form, consent and both passwords included, so that a new start does not
  // carry over anything typed before.
  const onClear = () => {
    email.clear();
    setConsent(false);
    fresh.password.clear();
    fresh.confirmation.clear();
  };
  // timerText is taken out because the rest is spread into CodePage as its props; the underscore
  // marks it as unused on purpose.
  const { timerText: _unseen, ...entry } = useCodeEntry({ activeIndex: page, otpTime: expiry, onClear, onCancel });
  const change = () => {
    // Both checks run before either result is looked at. Joined with &&, a wrong password would
    // keep the confirmation from being checked, and its error would show only on the next try.
    const areRight = [fresh.password.check(), fresh.confirmation.check()];
    // The code typed on the second page is handed over only now, together with the new password.
    if (areRight.every(Boolean)) onOtpSubmit(entry.code, fresh.password.text);
  };
  const readPolicy = () =>
    showPolicySheet({
      address: `${TenantConfiguration.Velmora.DefaultUrl}/velmora/velmora-password-kvkk.html`,
      // Confirming the policy sheet gives the same consent as the row on the page.
      onConfirm: () => setConsent(true),
    });
  const pageStyle = { paddingHorizontal: Space.Medium, gap: Space.Standard };

  return (
    <SignInPage picture={null}>
      <SlidingPages index={page - 1}>
        <View style={pageStyle}>
          <Title text="forgot_password_header_word" />
          <Text text="forgot_password_description" color="SoftGray" />
          <Input
            {...asTyped}
            accessibilityLabel="login_email"
            placeholderKey="login_field_email"
            keyboardType="email-address"
            autoComplete="email"
            inputAccessoryViewID={KeyboardAccessoryViewId}
            value={email.text}
            onChangeText={email.change}
            onSubmitEditing={send}
            frameStyle={email.hasError && wrongField}
            error={email.hasError ? `*${email.text ? t('error_length_email_format') : ` ${t('error_required_email')}`}` : null}
          />
          {needsConsent && <ConsentRow isGiven={hasConsent} onChange={setConsent} onRead={readPolicy} />}
          <SubmitButton
            text="forgot_password_button"
            isBusy={isLoading}
            onPress={send}
            style={!canSend && styles.waiting}
          />
          <Touchable role="link" label="reset_password_remember" onPress={() => navigateBack()} style={styles.back}>
            <Text text="reset_password_remember" align="center" />
            <Text text="reset_password_remember_2" align="center" color="PrimaryColor" style={styles.underlined} />
          </Touchable>
        </View>
        <CodePage
          title={t('confirm_code_header_word')}
          description={t('forgot_password_email_confirm_code_description')}
          notReceived="login_email_not_received"
          again="email_confirm_resend_button_again"
          {...entry}
          onVerify={onVerify}
        />
        <View style={pageStyle}>
          <Title text="navigation_change_password_word" />
          <Text text="forgot_change_password_description" color="SoftGray" />
          <NewPasswordFields
            {...fresh}
            placeholders={['login_fields_new_password', 'login_fields_new_password_confirm']}
            clean={withoutBlanks}
            showsErrors
            showsStrength
          />
          <SubmitButton label="changePassword" text="login_button_change_password" isBusy={isLoading} onPress={change} />
        </View>
      </SlidingPages>
      <KeyboardAccessoryView />
      <Loader isLoading={isLoading} />
    </SignInPage>
  );
}

function Title({ text }: { text: 'forgot_password_header_word' | 'navigation_change_password_word' }) {
  // Six above the theme's largest header size, so the title grows and shrinks with the theme.
  const { Text: Sizes } = useTheme();
  return <Text text={text} role="heading" size={Sizes.HeaderHugeSize + 6} weight="700" />;
}

const createForgotPassword = connectSlice(
  ForgotPasswordBase,
  ({ activeIndex: page, otpTime: expiry }: State['currentInfo']) => ({ activeIndex: page, otpTime: expiry }),
  (dispatch, meta) => ({
    // Starts the sending too, through setEmailAddress, which listens for this action.
    onSubmit: (email: string) => dispatch(myAuthAction.setUsername.trigger(email, meta)),
    onCancel: () => dispatch(myAuthAction.setActiveIndex.trigger(1, meta)),
    // Only turns to the password page. The code is stored later by onOtpSubmit, so a wrong one
    // comes to light after the new password has been entered.
    onVerify: () => dispatch(myAuthAction.setActiveIndex.trigger(3, meta)),
    onOtpSubmit(code: string, newPassword: string) {
      // The password has to be stored before the code: the login fields are read from the slice,
      // and setting the code first could send an old or empty password.
      dispatch(myAuthAction.setPassword.trigger(newPassword, meta));
      dispatch(myAuthAction.setOtpNumber.trigger(code, meta));
    },
  }),
);
const ForgotPasswordContent = createForgotPassword('currentInfo', [
  myAuthConst.SendEmail,
  myAuthConst.LoginUser,
  myMechanicConst.LoadStories,
]);

/** Somebody who has forgotten their password gets a code by e-mail and chooses a new one. */
export class ForgotPassword extends SignInScreen<ScreenProps<'ForgotPassword'>> {
  protected readonly hasUpdateWall = false;
  store = forgotStore;

  componentDidMount() {
    super.componentDidMount();
    this.props.navigation.setOptions({ title: t('forgot_password_header') });
    // Not awaited, so the page shows at once while the token that setEmailAddress reads is still
    // on its way.
    void loadGuestToken(forgotStore);
  }

  renderContent() {
    return <ForgotPasswordContent />;
  }
}

const styles = StyleSheet.create({
  waiting: { opacity: 0.7 },
  back: { padding: 8, gap: 2 },
  underlined: { textDecorationLine: 'underline' },
  sheet: { gap: 12, paddingTop: 16, paddingHorizontal: 20 },
  sheetTitle: { lineHeight: 32 },
  sheetText: { lineHeight: 20, marginBottom: 12 },
});
