import { StyleSheet, View } from 'react-native';
import { Button, Text } from '#/ui-kit/base';
import { Dialog, type Notice, showAs, tell } from '#/ui-kit/dialog';
import { activeRouteName, navigate, navigateBack, type RouteName } from '#/ui-kit/navigation';
import { Drawing } from '#/ui-kit/pictures';
import { DbsErrorMessage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

/** By the time somebody answers a dialog, they may have left the page that it came from. */
export const leaveFrom = (...pages: RouteName[]): void => {
  if (pages.some((page) => page === activeRouteName())) navigateBack(1);
};

/** The server's refusal, or what has become of a failed request. */
export function tellRefused(answer: unknown, notice: Partial<Notice> = {}): void {
  const code = (answer as { ErrorCode?: string | number } | null)?.ErrorCode;
  tell({ text: { own: DbsErrorMessage(code) }, button: 'dialog_okay', buttonKind: 'positiveButton', ...notice });
}

/** Says that a message has arrived, and leads back or on to all tickets. */
export function tellSent(goBack: () => void): void {
  showAs('BottomSheet', 'InContent', (dialog) => dialog.createContent('', <SentSheet goBack={goBack} />));
}

function SentSheet({ goBack }: { goBack: () => void }) {
  const { Colors } = useTheme();
  const closeAnd = (go: () => void) => () => {
    Dialog?.close();
    go();
  };
  return (
    <View style={styles.sheet}>
      <View style={styles.picture}>
        <Drawing name="feedback" size={100} fill={Colors.AccentColor} fillStroke={Colors.PrimaryDarkColor} />
      </View>
      <Text text="feedback_send_success" size="HeaderSize" weight="700" align="center" />
      <Text text="feedback_send_success_description" color="SecondaryTextColor" align="center" />
      <Button text="feedback_home_button" onPress={closeAnd(goBack)} />
      <Button
        text="feedback_my_button"
        look="outline"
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
