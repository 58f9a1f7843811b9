import { View } from 'react-native';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import { type SliceApi, createScreenStore, createSimpleAction, slice, type StateOf } from '#/data/core';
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
import { passwordNotice } from './passwordNotice';
import { grantOf } from './tokenGrant';

/** A new password whose response was lost: it may already be valid. */
const setLostPassword = createSimpleAction<string | null>('RESETPASSWORD/SETLOSTPASSWORD');
const lostPassword = slice<string | null>(null, setLostPassword);

const { username, password } = myAuthReducer;
const slices = { currentInfo: { username, password, lostPassword } };
type State = StateOf<typeof slices>;

const resetStore = createScreenStore(slices);

/**
 * Signs in with the current password and replaces it with a new one. After a lost response, the current password may be
 * the one that was sent then.
 */
async function replacePassword({ sendSilently, getState, screen, set }: SliceApi<State>, fresh: string): Promise<void> {
  const { username, password, lostPassword } = getState().currentInfo;
  if (!username) return;
  const signIn = async (held: string) => {
    const fields = { username, password: held, ...(fresh !== held && { new_password: fresh }) };
    return sendSilently(myAuthAction.loginUser, await grantOf(systemConst.GrantTypePassword, fields));
  };
  let result = await signIn(password ?? '');
  if (!result.isSuccess && result.refusal && lostPassword) result = await signIn(lostPassword);
  if (result.isSuccess) {
    // Don't stay signed in: the next start asks for the new password.
    const path = { needsNoApplication: true, isKept: false, openNext: () => reset('Main') };
    return completeSignIn(screen, result.data, path);
  }
  // The user has left, so don't store a password here again.
  if (!screen.isFocused()) return;
  if (result.refusal) return screen.showAlert(passwordNotice(result.refusal));
  screen.showAlert({ text: 'password_unknown', icon: 'warning' });
  set(setLostPassword, fresh);
}

interface ResetPasswordContentProps {
  isLoading?: boolean;
  onSubmit: (password: string) => void;
}

// Removes one space. A typed one disappears, while a pasted password keeps its others.
const withoutBlank = (text: string) => text.replace(' ', '');

function ResetPasswordContentBase({ isLoading, onSubmit }: ResetPasswordContentProps) {
  const { Space } = useTheme();
  const fresh = useValidatedField(isRenewedPassword);
  const confirmation = useValidatedField((text) => text !== '' && text === fresh.text);
  // The confirmation may have been right from the start, and the password corrected since.
  const isInvalid = fresh.hasError || (confirmation.hasError && confirmation.text !== fresh.text);
  const submit = () => {
    const areRight = [fresh.check(), confirmation.check()];
    if (areRight.every(Boolean)) onSubmit(fresh.text);
  };
  return (
    <SignInLayout title="login_button" picture={<Illustration name="newPassword" />} pictureShare={0.27}>
      <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard }}>
        <Text text="create_new_password" color="SoftGray" align="center" />
        <NewPasswordFields
          password={fresh}
          confirmation={confirmation}
          placeholders={['login_fields_password', 'login_fields_password_confirm']}
          labels={['login_password', 'login_password_cnf']}
          clean={withoutBlank}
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
  (api) => ({ onSubmit: (fresh: string) => void replacePassword(api, fresh) }),
)<State>('currentInfo', [myAuthAction.loginUser]);

/** Replaces an expired password and signs the user in. */
export class ResetPassword extends SignInScreen {
  protected readonly hasUpdateWall = false;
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
