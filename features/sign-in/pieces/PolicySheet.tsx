import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import { Button } from '#/ui-kit/base/Button';
import { Text } from '#/ui-kit/base/Text';
import { Dialog, showAs } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { useTheme } from '#/ui-kit/theme';
import { DotsIndicator } from '#/ui-kit/widgets/DotsIndicator';

interface PolicySheetProps {
  /** A page of the firm's portal. */
  address: string;
  /** Without it the sheet can only be read and closed. */
  onConfirm?: () => void;
}

type Page = { state: 'loading' | 'failed' } | { state: 'there'; html: string };

function usePage(address: string) {
  const [page, setPage] = useState<Page>({ state: 'loading' });
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    const aborter = new AbortController();
    fetch(address, { signal: aborter.signal })
      .then((answer) => (answer.ok ? answer.text() : Promise.reject(new Error(`${answer.status}`))))
      .then((html) => setPage({ state: 'there', html }))
      .catch(() => !aborter.signal.aborted && setPage({ state: 'failed' }));
    return () => aborter.abort();
  }, [address, attempt]);
  const tryAgain = () => {
    setPage({ state: 'loading' });
    setAttempt(attempt + 1);
  };
  return { page, tryAgain };
}

/** The firm's privacy text, to read and perhaps to accept. */
function PolicySheet({ address, onConfirm }: PolicySheetProps) {
  const { Colors, Space } = useTheme();
  const { height } = useScreenSize();
  const insets = useSafeAreaInsets();
  const { page, tryAgain } = usePage(address);
  const close = () => Dialog?.close();
  return (
    <View
      style={[
        styles.sheet,
        { height: height * 0.75, paddingBottom: insets.bottom + 18, backgroundColor: Colors.DefaultBackground },
      ]}
    >
      <View style={[styles.bar, { backgroundColor: Colors.PrimaryColor }]} />
      {page.state === 'there' ? (
        <ScrollView style={styles.text}>
          <HtmlView html={page.html} color="SoftGray" hasCentredTitles gap={Space.MidSmall} />
        </ScrollView>
      ) : (
        <View style={styles.waiting}>
          {page.state === 'loading' ? (
            <DotsIndicator color={Colors.AccentColor} />
          ) : (
            <>
              <Text text="dialog_error_occurred" align="center" />
              <Button look="plain" text="dialog_try_again_button" onPress={tryAgain} />
            </>
          )}
        </View>
      )}
      <View style={styles.buttons}>
        {onConfirm ? (
          <>
            <Button look="outline" label="dialog_cancel_button" text="dialog_cancel_button" onPress={close} style={styles.button} />
            <Button
              label="login_privacy_confirm"
              text="login_privacy_confirm"
              onPress={() => {
                close();
                onConfirm();
              }}
              style={styles.button}
            />
          </>
        ) : (
          <Button label="dialog_close" text="dialog_close" onPress={close} style={styles.button} />
        )}
      </View>
    </View>
  );
}

export function showPolicySheet(props: PolicySheetProps): void {
  showAs('BottomSheet', 'InContent', (dialog) => dialog.createFullContent(<PolicySheet {...props} />));
}

const styles = StyleSheet.create({
  sheet: { width: '100%', borderTopLeftRadius: 33, borderTopRightRadius: 33, paddingHorizontal: 18, paddingTop: 12 },
  bar: { width: 78, height: 3, borderRadius: 2, alignSelf: 'center', marginBottom: 16 },
  text: { flex: 1 },
  waiting: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 },
  buttons: { flexDirection: 'row', gap: 12, paddingTop: 16 },
  button: { flex: 1 },
});
