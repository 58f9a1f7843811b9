/*
 * Lists the password requirements and marks each as met or not. The results come from
 * passwordChecks, are recomputed on each render and are joined to the texts by position. The rows
 * have the checkbox role for screen readers but are read-only.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '#/ui-kit/base/Icon';
import { Text } from '#/ui-kit/base/Text';
import { useTheme } from '#/ui-kit/theme';
import { passwordChecks } from './passwordRules';

/**
 * The order must match the results of passwordChecks. Moving an entry in only one of the two would
 * show a result beside the wrong requirement.
 */
const items = [
  'login_password_validation_length',
  'login_password_validation_case_sensitive',
  'login_password_validation_number',
  'login_password_validation_match',
] as const;

/** The requirements for a new password, checked off while the user types. */
export function PasswordChecklist({ password, confirmation }: { password: string; confirmation: string }) {
  const { Colors, Space } = useTheme();
  const checks = passwordChecks(password, confirmation);
  const colorAt = (index: number) => {
    // An empty password gets a neutral color, so nothing looks failed before the user types. This
    // affects the circles only; aria-checked still follows the checks.
    if (!password) return Colors.SecondaryTextColor;
    return checks[index] ? Colors.ActiveGreen : Colors.ErrorColor;
  };
  return (
    <View style={styles.list}>
      {items.map((text, index) => (
        <View
          key={text}
          accessible
          role="checkbox"
          aria-checked={checks[index]}
          aria-readonly
          style={[styles.item, { gap: Space.Small }]}
        >
          <View style={[styles.circle, { backgroundColor: colorAt(index) }]}>
            <Icon outline="check" size={12} color="PrimaryInvertedColor" />
          </View>
          <Text text={text} color="SoftGray" style={styles.text} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: 12 },
  item: { flexDirection: 'row', alignItems: 'center' },
  circle: { width: 16, height: 16, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, marginVertical: 4 },
});
