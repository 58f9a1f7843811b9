/*
 * Combines two password inputs with a strength bar and a checklist of requirements. The text and
 * error state of both inputs belong to the caller, which passes them as ValidatedField objects.
 * Each change goes through clean and then into the field's state, and the strength and checklist
 * are computed from that state on the next render.
 */
import { StyleSheet, View } from 'react-native';
import type { OutlineIconName } from '#/ui-kit/base/Icon';
import { Icon } from '#/ui-kit/base/Icon';
import { Text } from '#/ui-kit/base/Text';
import { t, type TextKey } from '#/ui-kit/texts';
import { type ThemeColorName, useTheme } from '#/ui-kit/theme';
import { PasswordChecklist } from './PasswordChecklist';
import { PasswordInput } from './PasswordInput';
import { type PasswordStrength, passwordStrength } from './passwordRules';
import { Announce } from '#/ui-kit/widgets/Announce';
import type { ValidatedField } from '#/ui-kit/widgets/useValidatedField';

interface NewPasswordFieldsProps {
  password: ValidatedField;
  confirmation: ValidatedField;
  /**
   * In this and the other pairs, the first entry belongs to the password and the second to the
   * confirmation.
   */
  placeholders: readonly [TextKey, TextKey];
  testIDs?: readonly [string, string];
  /** Removes characters that a password can't contain. */
  clean: (text: string) => string;
  showsErrors?: boolean;
  showsStrength?: boolean;
  icons?: readonly [OutlineIconName, OutlineIconName];
}

const strengths: Record<PasswordStrength, { color: ThemeColorName; text: TextKey }> = {
  weak: { color: 'ErrorColor', text: 'login_password_weak_level' },
  medium: { color: 'WaitingColor', text: 'login_password_medium_level' },
  strong: { color: 'ActiveGreen', text: 'login_password_strong_level' },
};

/**
 * Only rendered for a password that isn't empty, so an untouched field shows no rating.
 */
function Strength({ password }: { password: string }) {
  const { Colors } = useTheme();
  const { color, text } = strengths[passwordStrength(password)];
  return (
    <View>
      <View style={[styles.bar, { backgroundColor: Colors[color] ?? undefined }]} />
      <Announce>{`${t('login_password_level')}: ${t(text)}`}</Announce>
      <Text size="SmallSize">
        <Text text="login_password_level" />
        {': '}
        <Text text={text} weight="700" color={color} />
      </Text>
    </View>
  );
}

/** Fields for a new password and its confirmation, with a list of the requirements. */
export function NewPasswordFields({
  password,
  confirmation,
  placeholders,
  testIDs = ['login_password', 'login_password'],
  clean,
  showsErrors,
  showsStrength,
  icons,
}: NewPasswordFieldsProps) {
  // Called as a function and not used as a component: a component defined here would have a new
  // identity on each render, so React would remount the input and it would lose focus while the
  // user types.
  const renderField = (state: ValidatedField, index: 0 | 1) => (
    <PasswordInput
      testID={testIDs[index]}
      placeholderKey={placeholders[index]}
      autoComplete="new-password"
      before={icons && <Icon outline={icons[index]} size={20} color="SecondaryColor" />}
      value={state.text}
      onChangeText={(text) => state.change(clean(text))}
      ref={state.field}
      isInvalid={showsErrors && state.hasError}
    />
  );
  return (
    <View style={styles.fields}>
      <View style={styles.first}>
        {renderField(password, 0)}
        {showsStrength && !!password.text && <Strength password={password.text} />}
      </View>
      {renderField(confirmation, 1)}
      <PasswordChecklist password={password.text} confirmation={confirmation.text} />
    </View>
  );
}

/**
 * The gap of 4 and the bar's top margin of -6 add up to -2, so the upper half of the 4-point bar
 * overlaps the bottom edge of the field.
 */
const styles = StyleSheet.create({
  fields: { gap: 12 },
  first: { gap: 4 },
  bar: { height: 4, marginTop: -6, marginBottom: 4, borderRadius: 2 },
});
