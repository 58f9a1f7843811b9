/*
 * Opens a bottom sheet with the policy page and buttons below it. Callers use showPolicySheet,
 * which wraps the component and passes it to the dialog module; PolicySheet then closes itself
 * through closeDialog. Whether onConfirm is given decides between a cancel and confirm pair and a
 * single close button. Cancelling or closing with these buttons reports nothing to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import { Button } from '#/ui-kit/base/Button';
import { closeDialog, show } from '#/ui-kit/dialog';
import { HtmlPage } from '#/ui-kit/html/HtmlPage';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';

interface PolicySheetProps {
  /** The address of the policy on the tenant's website. */
  address: string;
  /** Without it, the sheet only has a close button. */
  onConfirm?: () => void;
}

/** The tenant's privacy policy, which the user can read and accept. */
function PolicySheet({ address, onConfirm }: PolicySheetProps) {
  const { Colors, Space } = useTheme();
  // The sheet takes three quarters of this height, so 600 on a screen of 800, and its bottom
  // padding adds the safe area to a fixed 18.
  const { height } = useScreenSize();
  const insets = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.sheet,
        { height: height * 0.75, paddingBottom: insets.bottom + 18, backgroundColor: Colors.DefaultBackground },
      ]}
    >
      <View style={[styles.bar, { backgroundColor: Colors.PrimaryColor }]} />
      <HtmlPage address={address} color="SoftGray" hasCenteredTitles gap={Space.MidSmall} />
      <View style={styles.buttons}>
        {onConfirm ? (
          <>
            <Button
              variant="outline"
              eventName="dialog_cancel_button"
              text="dialog_cancel_button"
              onPress={closeDialog}
              style={styles.button}
            />
            <Button
              eventName="login_privacy_confirm"
              text="login_privacy_confirm"
              onPress={() => {
                // Closes first because closeDialog doesn't say which dialog it means: called after
                // onConfirm, it could hit one that onConfirm had just opened.
                closeDialog();
                onConfirm();
              }}
              style={styles.button}
            />
          </>
        ) : (
          <Button eventName="dialog_close" text="dialog_close" onPress={closeDialog} style={styles.button} />
        )}
      </View>
    </View>
  );
}

/**
 * The title is translated once, when the sheet opens.
 */
export function showPolicySheet(props: PolicySheetProps): void {
  const title = t('privacy_policy_description_1');
  show({ type: 'BottomSheet', title, card: <PolicySheet {...props} /> });
}

const styles = StyleSheet.create({
  sheet: { width: '100%', borderTopLeftRadius: 33, borderTopRightRadius: 33, paddingHorizontal: 18, paddingTop: 12 },
  bar: { width: 78, height: 3, borderRadius: 2, alignSelf: 'center', marginBottom: 16 },
  buttons: { flexDirection: 'row', gap: 12, paddingTop: 16 },
  button: { flex: 1 },
});
