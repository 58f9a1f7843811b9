import { View } from 'react-native';
import { myAuthAction, myAuthReducer } from '#/data/auth';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { reset } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { Loader } from '#/ui-kit/widgets/Loader';
import {
  type ActionMeta,
  createScreenStore,
  createSimpleAction,
  onRefused,
  onSet,
  onSuccess,
  onUnknown,
  type Run,
  slice,
  type StateOf,
} from '#/data/core';
import { tell, tellUnknown } from '#/ui-kit/dialog';
import { Illustration } from './pieces/Illustration';
import { NewPasswordFields } from './pieces/NewPasswordFields';
import { isRenewedPassword } from './pieces/passwordRules';
import { SignInPage } from './pieces/SignInPage';
import { SubmitButton } from './pieces/SubmitButton';
import { useCheckedText } from '#/ui-kit/widgets/useCheckedText';
import { systemConst } from '#/shell/systemConst';
import { completeSignIn } from './completeSignIn';
import { expiredPassword } from './expiredPassword';
import { SignInScreen } from './SignInScreen';
import { askForToken } from './tokenGrant';

/** A new password whose answer was lost: it may hold in place of the old one. */
const setLostPassword = createSimpleAction<string | null>('RESETPASSWORD/SETLOSTPASSWORD');
const lostPassword = slice<string | null>(null, setLostPassword);

const { username, password, newPassword } = myAuthReducer;
const slices = { currentInfo: { username, password, newPassword, lostPassword } };
type State = StateOf<typeof slices>;

/** Signs in with the password that holds, and puts the new one in its place. */
function replacePassword({ username: name, newPassword: fresh }: State['currentInfo'], held: string, meta: ActionMeta) {
  if (!fresh || !name) return null;
  const fields = { username: name, password: held, ...(fresh !== held && { new_password: fresh }) };
  return askForToken(systemConst.GrantTypePassword, fields, meta);
}

const setPassword = onSet(myAuthAction.setNewPassword, (_fresh, { meta, state }: Run<State>) =>
  replacePassword(state.currentInfo, state.currentInfo.password ?? '', meta),
);

const loginUser = onSuccess(myAuthAction.loginUser, (answer) => {
  // The next start asks for the new password once.
  void completeSignIn(answer, { needsNoApplication: true, isKept: false, openNext: () => reset('Main') });
});

const loginUserRefused = onRefused(myAuthAction.loginUser, (_refusal, { meta, state }: Run<State>) => {
  const { lostPassword: lost } = state.currentInfo;
  if (lost && meta.for !== 'lost') return replacePassword(state.currentInfo, lost, { ...meta, for: 'lost' });
  tell({ text: 'account_or_password_error' });
  return null;
});
const loginUserUnknown = onUnknown(myAuthAction.loginUser, ({ state }: Run<State>) => {
  tellUnknown({ text: 'password_unknown' });
  return setLostPassword.trigger(state.currentInfo.newPassword);
});

const resetStore = createScreenStore(slices, [setPassword, loginUser, loginUserRefused, loginUserUnknown]);

interface ResetPasswordContentProps {
  isLoading?: boolean;
  onSubmit: (password: string) => void;
}

// Only the first blank: a typed one never stays, a pasted text keeps its others.
const withoutBlank = (text: string) => text.replace(' ', '');

function ResetPasswordContentBase({ isLoading, onSubmit }: ResetPasswordContentProps) {
  const { Space } = useTheme();
  const fresh = useCheckedText(isRenewedPassword);
  const confirmation = useCheckedText((text) => text !== '' && text === fresh.text);
  // The repetition may have been right all along, and the password above it corrected since.
  const isWrong = fresh.hasError || (confirmation.hasError && confirmation.text !== fresh.text);
  const submit = () => {
    const areRight = [fresh.check(), confirmation.check()];
    if (areRight.every(Boolean)) onSubmit(fresh.text);
  };
  return (
    <SignInPage title="login_button" picture={<Illustration name="newPassword" />} pictureShare={0.27}>
      <View style={{ paddingHorizontal: Space.Large, paddingTop: Space.Small, gap: Space.Standard }}>
        <Text text="create_new_password" color="SoftGray" align="center" />
        <NewPasswordFields
          password={fresh}
          confirmation={confirmation}
          placeholders={['login_fields_password', 'login_fields_password_confirm']}
          labels={['login_password', 'login_password_cnf']}
          clean={withoutBlank}
        />
        <SubmitButton text="login_button" disabled={isWrong} isBusy={isLoading} onPress={submit} />
      </View>
      <Loader isLoading={isLoading} />
    </SignInPage>
  );
}

const ResetPasswordContent = connectSlice(
  ResetPasswordContentBase,
  () => ({}),
  ({ set }) => ({
    onSubmit: (fresh: string) => set(myAuthAction.setNewPassword, fresh),
  }),
)<State>('currentInfo', [myAuthAction.loginUser]);

/** Somebody whose password has expired chooses a new one and is signed in with it. */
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
