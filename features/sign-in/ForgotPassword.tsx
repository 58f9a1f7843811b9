/*
 * Resets a forgotten password with a code sent by e-mail and signs the user in afterwards. Opening
 * the screen loads a guest token, and activeIndex in the store then moves the form from the
 * address to the code and on to the new password. The code and the password travel in one request,
 * which answers with a token. That answer waits inside the success sheet, and completeSignIn runs
 * after the user has confirmed.
 */
import { StyleSheet, View } from 'react-native';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { myMechanicAction } from '#/data/mechanic';
import { Button, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTenant } from '#/ui-kit/theme';
import { type SliceApi, createScreenStore, type StateOf } from '#/data/core';
import type { TokenResponse } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { closeDialog, show } from '#/ui-kit/dialog';
import { codeActions, codeState } from './components/codeForm';
import { TenantLogo } from '#/ui-kit/pictures/TenantLogo';
import { t } from '#/ui-kit/texts';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { completeSignIn, failedSignInAlert } from './completeSignIn';
import { ForgotPasswordForm } from './ForgotPasswordForm';
import { requestCodeByMail, loadGuestToken, sendCode } from './oneTimeCode';
import { SignInScreen } from './SignInScreen';

const { accessToken, activeIndex, username, otpTime } = myAuthReducer;
/**
 * State is derived from this object, so a reducer added here also becomes a readable field of
 * currentInfo.
 */
const slices = { currentInfo: { accessToken, activeIndex, username, otpTime } };
type State = StateOf<typeof slices>;

/**
 * Passed along with the code request. The sign-in screens with a code use 3 minutes instead.
 */
const validMinutes = 30;

const forgotPasswordStore = createScreenStore(slices);

/**
 * The address comes from username in the store, not from the form. The alert for an unknown
 * failure is handed to sendCode, so a failed result simply ends the function here and leaves the
 * user on the same step.
 */
async function changePassword(api: SliceApi<State>, code: string, password: string): Promise<void> {
  const { getState, screen, set } = api;
  const fields = { email: getState().currentInfo.username ?? '', password };
  const unknown = { text: 'password_unknown', icon: 'warning' } as const;
  const { result } = await sendCode(api, systemConst.GrantTypeEmail, code, fields, { unknown });
  if (!result.isSuccess) return;
  // A successful request may still bring no access token. There is nothing to sign in with then,
  // so an alert is shown and the countdown isn't touched.
  if (!result.data?.access_token) return screen.showAlert(failedSignInAlert(result.data));
  showSuccess(api, result.data);
  // Stop the countdown: its dialog would replace this one.
  set(myAuthAction.setOtpTime, '');
}

/**
 * The pause between closing the sheet and going on with the sign-in, so the sheet has 200 ms to
 * disappear before 'Main' replaces the screen.
 */
const dialogCloseMs = 200;

/** The new password is already valid. The user is signed in when they confirm. */
function showSuccess({ sendSilently, screen }: SliceApi, response: TokenResponse): void {
  // The token response stays in this closure until the button is pressed. Until then
  // completeSignIn hasn't run, although the server has already accepted the new password.
  const handleConfirm = () => {
    closeDialog();
    setTimeout(() => {
      void completeSignIn(screen, response, {
        allowsMissingApp: true,
        fields: [{ Code: 'PrivacyPolicy', Value: '1' }],
        openNext() {
          // Nothing on the home screen shows them, so neither wait for them nor report a failure.
          void sendSilently(myMechanicAction.loadStories, 'missions');
          reset('Main');
        },
      });
    }, dialogCloseMs);
  };
  const content = <SuccessSheet onConfirm={handleConfirm} />;
  // show is wrapped in a function, so the sheet opens when queueDialog calls it and not while this
  // line runs.
  screen.queueDialog(() => show({ type: 'BottomSheet', spokenTitle: t('dialog_success'), content }));
}

function SuccessSheet({ onConfirm }: { onConfirm: () => void }) {
  // The logo is shown for tenants with the flag set. It's the first of their logos, at 40% of the
  // screen width: 160 on a screen 400 wide.
  const { hasLogoAfterReset, logos } = useTenant();
  const { width } = useScreenSize();
  return (
    <View style={styles.sheet}>
      {hasLogoAfterReset && (
        <View style={styles.logo}>
          <TenantLogo name={logos[0]} width={width * 0.4} />
        </View>
      )}
      <Text text="reset_password_success_title" size={24} weight="600" align="center" style={styles.title} />
      <Text text="reset_password_success_desc" size={14} color="#5F6269" align="center" style={styles.text} />
      <Button eventName="dialog_confirm_button" text="dialog_confirm_button" onPress={onConfirm} />
    </View>
  );
}

/**
 * Connects the form to the store. The form knows nothing of requests, so each callback here either
 * starts one or moves activeIndex.
 */
const ForgotPasswordContent = connectSlice(ForgotPasswordForm, codeState, (api) => ({
  onSubmit: (email: string) => void requestCodeByMail(api, email, validMinutes),
  onCancel: codeActions(api).onCancel,
  // Steps are counted from 1: 2 is the code and 3 the new password.
  onBackToCode: () => api.set(myAuthAction.setActiveIndex, 2),
  // Sends nothing. The form keeps the code and passes it to onOtpSubmit together with the
  // password.
  onVerify: () => api.set(myAuthAction.setActiveIndex, 3),
  onOtpSubmit: (code: string, newPassword: string) => changePassword(api, code, newPassword),
}))<State>('currentInfo', [myAuthAction.sendEmail, myAuthAction.loginUser]);

/** Sends a code by e-mail to a user who has forgotten their password, and lets them choose a new one. */
export class ForgotPassword extends SignInScreen<ScreenProps<'ForgotPassword'>> {
  protected readonly blocksUnsupportedVersion = false;
  store = forgotPasswordStore;

  onOpen() {
    this.props.navigation.setOptions({ title: t('forgot_password_header') });
    // Not awaited, so the form can be filled in while the token is loading.
    void loadGuestToken(this.store);
  }

  renderContent() {
    return <ForgotPasswordContent />;
  }
}

const styles = StyleSheet.create({
  sheet: { gap: 12, marginTop: 16, paddingHorizontal: 12 },
  logo: { alignItems: 'center', marginBottom: 20 },
  title: { lineHeight: 32 },
  text: { lineHeight: 20, marginBottom: 12 },
});
