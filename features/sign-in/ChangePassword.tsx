import { View } from 'react-native';
import { myAuthAction } from '#/data/auth';
import { Icon } from '#/ui-kit/base';
import { wayBack } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { createScreenStore, NativeLoader, onDone, onRefused, onUnknown, usePageStore } from '#/data/core';
import type { ApiError } from '#/data/records';
import { tell, tellUnknown } from '#/ui-kit/dialog';
import { Illustration } from './pieces/Illustration';
import { NewPasswordFields } from './pieces/NewPasswordFields';
import { PasswordInput } from './pieces/PasswordInput';
import { isNewPassword, withoutBlanks } from './pieces/passwordRules';
import { SignInPage } from './pieces/SignInPage';
import { SubmitButton } from './pieces/SubmitButton';
import { areAllRight, useCheckedText, useNewPassword } from '#/ui-kit/widgets/useCheckedText';
import type { TextKey } from '#/ui-kit/texts';
import type { ScreenProps } from '#/shell/routes/ScreenProps';

const refusals: Record<string, TextKey> = {
  '1010': 'login_password_validation_special_character',
  '1011': 'login_password_validation_old_password_same',
};

const tellNotChanged = ({ ErrorCode, ErrorMessages }: ApiError) => {
  const own = ErrorMessages?.[0];
  const text = refusals[String(ErrorCode)] ?? (own ? { own } : 'dialog_error_occurred');
  tell({ text, buttonKind: 'positiveButton' });
};

const tellChanged = () =>
  tell({
    title: 'dialog_success',
    text: 'dialog_password_changed_success',
    icon: 'success',
    buttonKind: 'positiveButton',
    onPress: wayBack(),
  });

const passwordStore = createScreenStore({ currentInfo: {} }, [
  onDone(myAuthAction.changeUserPassword, tellChanged),
  onRefused(myAuthAction.changeUserPassword, tellNotChanged),
  onUnknown(myAuthAction.changeUserPassword, () => tellUnknown({ text: 'password_unknown' })),
]);

function PasswordForm() {
  const { Space } = useTheme();
  const { ask } = usePageStore();
  const current = useCheckedText((text) => text.length >= 2);
  const fresh = useNewPassword(isNewPassword);
  const submit = () => {
    if (!areAllRight(current, fresh.password, fresh.confirmation)) return undefined;
    return ask(myAuthAction.changeUserPassword, {
      CurrentPassword: current.text,
      NewPassword: fresh.password.text,
      ConfirmNewPassword: fresh.confirmation.text,
    });
  };
  return (
    <SignInPage picture={null}>
      <View style={{ paddingHorizontal: Space.Medium, gap: Space.MidSmall }}>
        <Illustration name="changePassword" width="100%" height={150} />
        <PasswordInput
          testID="login_password"
          placeholderKey="login_fields_current_password"
          autoComplete="current-password"
          before={<Icon outline="key-variant" size={20} color="SecondaryColor" />}
          after={null}
          value={current.text}
          onChangeText={(text) => current.change(withoutBlanks(text))}
          ref={current.field}
          isWrong={current.hasError}
        />
        <NewPasswordFields
          {...fresh}
          placeholders={['login_fields_new_password', 'login_fields_new_password_confirm']}
          icons={['lock-outline', 'lock-check-outline']}
          clean={withoutBlanks}
          showsErrors
        />
        <SubmitButton label="changePassword" text="login_button_change_password" onPress={submit} />
      </View>
    </SignInPage>
  );
}

/** Somebody who is signed in replaces their password. */
export class ChangePassword extends NativeLoader<ScreenProps<'ChangePassword'>> {
  store = passwordStore;
  // Whoever leaves before the answer still hears which password holds.
  protected readonly startsEmpty = true;

  renderContent() {
    return <PasswordForm />;
  }
}
