import { View } from 'react-native';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { type SliceApi, createScreenStore, createSimpleAction, reducer, type StateOf } from '#/data/core';
import { Illustration } from './components/Illustration';
import { NewPasswordFields } from './components/NewPasswordFields';
import { isRenewedPassword } from './components/passwordRules';
import { SignInLayout } from './components/SignInLayout';
import { SubmitButton } from './components/SubmitButton';
import { useValidatedField } from '#/ui-kit/widgets/useValidatedField';
import { systemConst } from '#/shell/systemConst';
import { completeSignIn } from './completeSignIn';
import { expiredPassword } from './expiredPassword';
import { SignInScreen } from './SignInScreen';
import { passwordRefusalAlert } from './passwordRefusalAlert';
import { tokenRequestBody } from './tokenRequestBody';

/** A new password whose response was lost: it may already be valid. */
const setLostPassword = createSimpleAction<string | null>('RESETPASSWORD/SETLOSTPASSWORD');
const lostPassword = reducer<string | null>(null, setLostPassword);

const { username, password } = myAuthReducer;
const slices = { currentInfo: { username, password, lostPassword } };
type State = StateOf<typeof slices>;

const resetStore = createScreenStore(slices);

/**
 * Signs in with the current password and replaces it with a new one. After a lost response, the current password may be
 * the one that was sent then.
 */
async function replacePassword(
  { sendSilently, getState, screen, set }: SliceApi<State>,
  newPassword: string,
): Promise<void> {
  const { username, password, lostPassword } = getState().currentInfo;
  if (!username) return;
  const signIn = async (currentPassword: string) => {
    const fields = {
      username,
      password: currentPassword,
      ...(newPassword !== currentPassword && { new_password: newPassword }),
    };
    return sendSilently(myAuthAction.loginUser, await tokenRequestBody(systemConst.GrantTypePassword, fields));
  };
  let result = await signIn(password ?? '');
  if (!result.isSuccess && result.refusal && lostPassword) result = await signIn(lostPassword);
  if (result.isSuccess) {
    // Don't stay signed in: the next start asks for the new password.
    const options = { allowsMissingApp: true, staysSignedIn: false, openNext: () => reset('Main') };
    return completeSignIn(screen, result.data, options);
  }
  // The user has left, so don't store a password here again.
  if (!screen.isFocused()) return;
  if (result.refusal) return screen.showAlert(passwordRefusalAlert(result.refusal));
  screen.showAlert({ text: 'password_unknown', icon: 'warning' });
  set(setLostPassword, newPassword);
}

interface ResetPasswordContentProps {
  isLoading?: boolean;
  onSubmit: (password: string) => unknown;
}

// Removes one space. A typed one disappears, while a pasted password keeps its others.
const withoutFirstSpace = (text: string) => text.replace(' ', '');

function ResetPasswordContentBase({ isLoading, onSubmit }: ResetPasswordContentProps) {
  const { Space } = useTheme();
  const newPassword = useValidatedField(isRenewedPassword);
  const confirmation = useValidatedField((text) => text !== '' && text === newPassword.text);
  // The confirmation may have been right from the start, and the password corrected since.
  const isInvalid = newPassword.hasError || (confirmation.hasError && confirmation.text !== newPassword.text);
  const submit = () => {
    const checks = [newPassword.check(), confirmation.check()];
    return checks.every(Boolean) ? onSubmit(newPassword.text) : undefined;
  };
  return (
    <SignInLayout title="login_button" picture={<Illustration name="newPassword" />} pictureShare={0.27}>
      <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard }}>
        <Text text="create_new_password" color="SoftGray" align="center" />
        <NewPasswordFields
          password={newPassword}
          confirmation={confirmation}
          placeholders={['login_fields_password', 'login_fields_password_confirm']}
          testIDs={['login_password', 'login_password_cnf']}
          clean={withoutFirstSpace}
        />
        <SubmitButton text="login_button" disabled={isInvalid} isBusy={isLoading} onPress={submit} />
      </View>
      <Loader isLoading={isLoading} />
    </SignInLayout>
  );
}

const ResetPasswordContent = connectSlice(
  ResetPasswordContentBase,
  () => ({}),
  (api) => ({ onSubmit: (newPassword: string) => replacePassword(api, newPassword) }),
)<State>('currentInfo', [myAuthAction.loginUser]);

/** Replaces an expired password and signs the user in. */
export class ResetPassword extends SignInScreen {
  protected readonly blocksUnsupportedVersion = false;
  store = resetStore;

  onOpen() {
    const expired = expiredPassword.take();
    if (!expired) return;
    this.store.set(myAuthAction.setUsername, expired.username);
    this.store.set(myAuthAction.setPassword, expired.password);
  }

  renderContent() {
    return <ResetPasswordContent />;
  }
}
