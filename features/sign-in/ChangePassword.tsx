/*
 * Changes the password of a signed-in user and reports the outcome in an alert. The form keeps the
 * three typed passwords in its own fields and hands them on as one PasswordChange after all three
 * have passed their checks. changePassword then sends them and chooses between success, a refusal
 * with a code, and a failure without one. The store holds no fields: it's there to provide the
 * slice API for sending and for the alerts.
 */
import { View } from 'react-native';
import { myAuthAction, type PasswordChange } from '#/data/auth';
import { Icon } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { type SliceApi, createScreenStore, NativeLoader } from '#/data/core';
import type { ApiError } from '#/data/records';
import { Illustration } from './components/Illustration';
import { NewPasswordFields } from './components/NewPasswordFields';
import { PasswordInput } from './components/PasswordInput';
import { isNewPassword, withoutSpaces } from './components/passwordRules';
import { SignInLayout } from './components/SignInLayout';
import { SubmitButton } from './components/SubmitButton';
import { validateFields, useValidatedField, useNewPassword } from '#/ui-kit/widgets/useValidatedField';
import { t, type TextKey } from '#/ui-kit/texts';
import type { ScreenProps } from '#/shell/routes/ScreenProps';

/**
 * The keys are strings because refusalText converts ErrorCode before the lookup. The Record type
 * claims a text for any key, but a code that isn't listed gives undefined.
 */
const refusalTexts: Record<string, TextKey> = {
  '1010': 'login_password_validation_special_character',
  '1011': 'login_password_validation_old_password_same',
};

/**
 * Works for a code sent as a number or as a string: 1011 and '1011' both find
 * 'login_password_validation_old_password_same'. For an unlisted code such as 1099 it returns
 * undefined, so showError gets no text from here.
 */
const refusalText = ({ ErrorCode }: ApiError) => {
  const textKey = refusalTexts[String(ErrorCode)];
  return textKey && t(textKey);
};

const passwordStore = createScreenStore({ currentInfo: {} });

/** Changes the password. An alert then says which password is valid, and its button closes the screen. */
async function changePassword({ sendSilently, screen }: SliceApi, passwords: PasswordChange): Promise<void> {
  // The outcome is read from the result, in a fixed order: success first, then a refusal, and the
  // general warning for whatever is left.
  const result = await sendSilently(myAuthAction.changeUserPassword, passwords);
  const alertOptions = { buttonKind: 'positiveButton' } as const;
  if (result.isSuccess) {
    return screen.showAlert({
      ...alertOptions,
      title: 'dialog_success',
      text: 'dialog_password_changed_success',
      icon: 'success',
      // The screen closes when the button is pressed, not when the answer arrives, so the user can
      // read the alert first.
      onPress: () => screen.pop(),
    });
  }
  if (result.refusal) return screen.showError(result, { ...alertOptions, message: refusalText });
  screen.showAlert({ text: 'password_unknown', icon: 'warning' });
}

function PasswordForm({ onSubmit }: { onSubmit: (passwords: PasswordChange) => unknown }) {
  const { Space } = useTheme();
  // The current password is checked for length alone: 'a' fails and 'ab' passes. The rules of
  // isNewPassword don't apply to it.
  const current = useValidatedField((text) => text.length >= 2);
  const newPassword = useNewPassword(isNewPassword);
  const submit = () => {
    // All three fields go into one call, and nothing is sent unless the whole set passes.
    if (!validateFields(current, newPassword.password, newPassword.confirmation)) return undefined;
    return onSubmit({
      CurrentPassword: current.text,
      NewPassword: newPassword.password.text,
      ConfirmNewPassword: newPassword.confirmation.text,
    });
  };
  return (
    <SignInLayout hasHeader picture={<Illustration name="changePassword" height="100%" />}>
      <View style={{ paddingHorizontal: Space.Medium, gap: Space.MidSmall }}>
        <PasswordInput
          testID="login_password"
          placeholderKey="login_fields_current_password"
          autoComplete="current-password"
          before={<Icon outline="key-variant" size={20} color="SecondaryColor" />}
          after={null}
          value={current.text}
          onChangeText={(text) => current.change(withoutSpaces(text))}
          ref={current.field}
          isInvalid={current.hasError}
        />
        <NewPasswordFields
          {...newPassword}
          placeholders={['login_fields_new_password', 'login_fields_new_password_confirm']}
          icons={['lock-outline', 'lock-check-outline']}
          clean={withoutSpaces}
          showsErrors
        />
        <SubmitButton eventName="changePassword" text="login_button_change_password" onPress={submit} />
      </View>
    </SignInLayout>
  );
}

/** Lets a signed-in user change their password. */
export class ChangePassword extends NativeLoader<ScreenProps<'ChangePassword'>> {
  store = passwordStore;
  protected readonly startsEmpty = true;

  renderContent() {
    return <PasswordForm onSubmit={(passwords) => changePassword(this.store.in('currentInfo'), passwords)} />;
  }
}
