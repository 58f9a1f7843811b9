import { Button, InputAccessoryView, Keyboard, Platform, StyleSheet, View } from 'react-native';
import { t, useLanguage } from '../texts';
import { useTheme } from '../theme';

export const KeyboardAccessoryViewId = 'Keyboard';

export interface IKeyboardAccessoryViewProps {
  id?: string;
  buttonTitle?: string;
  /** Without it the button closes the keyboard. */
  onButtonPress?: () => void;
}

/** A bar above the iOS keyboard with a button to close it, since iOS has no key for that. */
export function KeyboardAccessoryView({
  id = KeyboardAccessoryViewId,
  buttonTitle,
  onButtonPress = () => Keyboard.dismiss(),
}: IKeyboardAccessoryViewProps) {
  const { Colors, Space } = useTheme();
  useLanguage();
  if (Platform.OS !== 'ios') return null;
  return (
    <InputAccessoryView nativeID={id}>
      <View style={[styles.bar, { paddingHorizontal: Space.Small, backgroundColor: Colors.DefaultBackground }]}>
        <Button title={buttonTitle ?? t('settings_exit_dialog_close')} onPress={onButtonPress} />
      </View>
    </InputAccessoryView>
  );
}

const styles = StyleSheet.create({ bar: { alignItems: 'flex-end' } });
