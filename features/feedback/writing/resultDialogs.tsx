import { StyleSheet, View } from 'react-native';
import type { ScreenHandle } from '#/data/core';
import type { ApiError } from '#/data/records';
import { Button, Text } from '#/ui-kit/base';
import { showConfirm, closeDialog, type AlertOptions, showSheet } from '#/ui-kit/dialog';
import { navigate, reset } from '#/ui-kit/navigation';
import { Drawing } from '#/ui-kit/pictures';
import { DbsErrorMessage, t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';

/**
 * Shows why something wasn't sent. If the response was lost, a button opens the list of tickets, where the user can
 * check.
 */
export function showNotSent(
  screen: ScreenHandle,
  refusal: ApiError | null,
  alertOptions: Partial<Omit<AlertOptions, 'text'>> = {},
): void {
  if (refusal) {
    const message = ({ ErrorCode }: ApiError) => DbsErrorMessage(ErrorCode);
    return screen.showError(
      { refusal },
      { button: 'dialog_okay', buttonKind: 'positiveButton', ...alertOptions, message },
    );
  }
  screen.queueDialog(() =>
    showConfirm({
      title: 'dialog_error',
      text: 'sent_unknown',
      positive: { text: 'feedback_list_button', onPress: () => navigate('MyFeedback', {}) },
      negative: { text: 'dialog_okay' },
    }),
  );
}

/** Confirms that a message was sent, with buttons that lead back or to the list of tickets. */
export function showSent(screen: ScreenHandle): void {
  screen.queueDialog(() =>
    showSheet(
      t('feedback_send_success'),
      <SentSheet goBack={() => (screen.isFocused() ? screen.pop() : reset('Main'))} />,
    ),
  );
}

function SentSheet({ goBack }: { goBack: () => void }) {
  const { Colors } = useTheme();
  const isShortScreen = useIsShortScreen();
  const closeAnd = (go: () => void) => () => {
    closeDialog();
    go();
  };
  return (
    <View style={styles.sheet}>
      {!isShortScreen && (
        <View style={styles.picture}>
          <Drawing name="feedback" size={100} fill={Colors.AccentColor} fillStroke={Colors.PrimaryDarkColor} />
        </View>
      )}
      <Text text="feedback_send_success" size="HeaderSize" weight="700" align="center" />
      <Text text="feedback_send_success_description" color="SecondaryTextColor" align="center" />
      <Button text="feedback_home_button" onPress={closeAnd(goBack)} />
      <Button
        text="feedback_my_button"
        variant="outline"
        style={styles.outlined}
        textStyle={styles.dark}
        onPress={closeAnd(() => navigate('MyFeedback', {}))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'stretch', gap: 12, paddingHorizontal: 20, paddingVertical: 8 },
  picture: { alignItems: 'center', opacity: 0.7 },
  outlined: { borderColor: '#05021F' },
  dark: { color: '#05021F' },
});
