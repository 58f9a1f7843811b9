/*
 * Signs a user in with a user name and a password in a single request, with no code step. signIn
 * sorts the answer into three ways out: the next screen, an alert, or the reset screen when the
 * password has expired. The typed values stay in the form's own state, and the store has no
 * fields. The form relies on the promise of onSubmit to know when it may accept another attempt.
 */
import { useRef, useState } from 'react';
import { Platform, StyleSheet, type TextInputInstance, View } from 'react-native';
import { myAuthAction } from '#/data/auth';
import { Input, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate, reset } from '#/ui-kit/navigation';
import { tenant, useTenant, useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { type SliceApi, createScreenStore, type StateOf } from '#/data/core';
import { noAutocorrect, PasswordInput } from './components/PasswordInput';
import { SignInLayout } from './components/SignInLayout';
import { SubmitButton } from './components/SubmitButton';
import { systemConst } from '#/shell/systemConst';
import { completeSignIn } from './completeSignIn';
import { expiredPassword } from './expiredPassword';
import { SignInScreen } from './SignInScreen';
import { passwordRefusalAlert } from './passwordRefusalAlert';
import { tokenRequestBody } from './tokenRequestBody';

const slices = { currentInfo: {} };
type State = StateOf<typeof slices>;

const loginStore = createScreenStore(slices);

/**
 * Reads the tenant at the time of the call. A tenant that chooses an app gets the tour and
 * 'AppSelect'; one with just tour 'home' gets the tour and 'Main'; any other goes to 'Main'
 * without it.
 */
function openNext() {
  const { choosesAppAfterLogin, tour } = tenant;
  if (choosesAppAfterLogin || tour === 'home') systemConst.showTour = true;
  reset(choosesAppAfterLogin ? 'AppSelect' : 'Main');
}

const passwordExpiredErrorCode = 10001;

/**
 * A success is completed even if the screen has lost focus, because the focus test comes after it.
 * Failures are reported only while the user is still here.
 */
async function signIn({ sendSilently, screen }: SliceApi, username: string, password: string): Promise<void> {
  const grant = await tokenRequestBody(systemConst.GrantTypePassword, { username, password });
  const result = await sendSilently(myAuthAction.loginUser, grant);
  if (result.isSuccess) return completeSignIn(screen, result.data, { hasTenantTheme: true, openNext });
  // The user has already left the screen.
  if (!screen.isFocused()) return;
  // Number() accepts the code as 10001 or '10001'. Without a refusal it gives NaN, which never
  // equals the constant, so that case gets the alert too.
  if (Number(result.refusal?.ErrorCode) !== passwordExpiredErrorCode) {
    return screen.showAlert(passwordRefusalAlert(result.refusal));
  }
  // The name and password are handed over before the reset, so they are in place when
  // 'ResetPassword' opens. They don't travel as navigation parameters.
  expiredPassword.handOver({ username, password });
  reset('ResetPassword');
}

interface LoginContentProps {
  /** Resolves when the next screen is open, or when the sign-in has failed. */
  onSubmit: (userName: string, password: string) => Promise<void>;
}

/**
 * Applies to both fields: 'abc' with 'xyz' can be submitted, 'ab' with any password can't.
 */
const minLength = 3;

function LoginContentBase({ onSubmit }: LoginContentProps) {
  const { Colors, Space } = useTheme();
  const { canResetPassword, hasDarkSignIn } = useTenant();
  const [userName, setUserName] = useState('');
  const [password, setPassword] = useState('');
  // Lets the submit key of the name field move the focus to the password. submitBehavior="submit"
  // keeps the name field from losing focus by itself first.
  const passwordField = useRef<TextInputInstance>(null);
  const [isSigningIn, setSigningIn] = useState(false);
  const canSubmit = userName.length >= minLength && password.length >= minLength;
  // Also called for the Enter key, so don't rely on the button to ignore further presses.
  const submit = () => {
    // Stops an empty or short entry and a second request while one is running.
    if (!canSubmit || isSigningIn) return undefined;
    setSigningIn(true);
    // finally runs after success and failure alike. Without it a refused password would leave the
    // form busy for good.
    return onSubmit(userName, password).finally(() => setSigningIn(false));
  };

  return (
    <View style={[styles.form, { paddingHorizontal: Space.Large, gap: Space.Standard }]}>
      <Text text="login_username_description" color="SoftGray" align="center" style={styles.description} />
      <Input
        {...noAutocorrect}
        testID="login_username"
        placeholderKey="user_name"
        autoComplete={Platform.OS === 'web' ? 'username' : undefined}
        autoFocus
        value={userName}
        onChangeText={setUserName}
        submitBehavior="submit"
        onSubmitEditing={() => passwordField.current?.focus()}
        enterKeyHint="next"
      />
      <PasswordInput
        ref={passwordField}
        testID="login_password"
        placeholderKey="password"
        autoComplete="current-password"
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={submit}
        enterKeyHint="go"
      />
      <SubmitButton
        text="login_button"
        disabled={!canSubmit}
        isBusy={isSigningIn}
        onPress={submit}
        style={hasDarkSignIn && { backgroundColor: Colors.PrimaryDarkColor, borderWidth: 0 }}
      />
      {canResetPassword && (
        <Touchable
          role="link"
          eventName="forgot_password"
          onPress={() => navigate('ForgotPassword')}
          style={styles.link}
        >
          <Text text="forgot_password_header" color="SecondaryColor" style={styles.underlined} />
        </Touchable>
      )}
      <Loader isLoading={isSigningIn} />
    </View>
  );
}

/**
 * No state is passed to the form, hence the empty object. onSubmit returns the promise of signIn,
 * which submit waits for.
 */
const LoginContent = connectSlice(
  LoginContentBase,
  () => ({}),
  (api) => ({ onSubmit: (userName: string, password: string) => signIn(api, userName, password) }),
)<State>('currentInfo');

/** Sign-in with a user name and a password. */
export class LoginUsername extends SignInScreen {
  store = loginStore;

  /**
   * Reads tenant directly because a class component can't call hooks such as useTenant.
   */
  renderContent() {
    return (
      <SignInLayout title="login_button" titleColor={tenant.hasDarkSignIn ? 'PrimaryDarkColor' : 'PrimaryColor'}>
        <LoginContent />
      </SignInLayout>
    );
  }
}

const styles = StyleSheet.create({
  form: { paddingTop: 8 },
  description: { marginBottom: 4 },
  link: { alignSelf: 'center', padding: 8 },
  underlined: { textDecorationLine: 'underline' },
});
