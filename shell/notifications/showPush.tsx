import { ScrollView, StyleSheet } from 'react-native';
import type { PushPayload } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import { Image, Text } from '#/ui-kit/base';
import type { DialogButton, DialogButtons } from '#/ui-kit/dialog';
import { closeDialog, Dialog, show } from '#/ui-kit/dialog';
import { t } from '#/ui-kit/texts';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { rejectDuel } from '../duels/openForm';
import { whenHomeIsOpen } from '../links/deepLinks';
import { formIdOf } from '../links/formIdOf';
import { isDuelLink } from '../links/isExternalLink';
import { currentRoot } from '../routes/currentRoot';
import { notificationsArrived } from '../shellEvents';
import { openNotificationLink } from './openNotificationLink';

/** Closes the pop-up before it calls `action`, which may open a dialog. */
const closingButton = (text: string, action: () => void): DialogButton => ({
  text,
  defaultClose: false,
  onPress: () => {
    closeDialog();
    setTimeout(() => {
      pushNotifications.cancelLocal();
      action();
    }, 0);
  },
});

function buttonsFor(url: string): DialogButtons {
  const close: DialogButton = { text: t('dialog_close_upper') };
  const formId = formIdOf(url);
  if (!formId) return { positiveButton: close };
  if (/forms/i.test(url)) {
    const open = closingButton(t('notification_forms_info'), () => openNotificationLink(url));
    return { negativeButton: close, positiveButton: open };
  }
  if (!isDuelLink(url)) return { positiveButton: close };
  const reject = closingButton(t('quiz_duel_reject_button_camel_case'), () => whenHomeIsOpen(() => rejectDuel(formId)));
  const accept = closingButton(t('quiz_duel_accept_button_camel_case'), () => openNotificationLink(url));
  return { negativeButton: currentRoot === 'E' ? reject : close, positiveButton: accept };
}

/** Shows a notification that arrives while the app is in the foreground. */
export function showPush(payload: PushPayload): void {
  const buttons = payload.url ? buttonsFor(payload.url) : { positiveButton: { text: t('dialog_close_upper') } };
  const spokenTitle = payload.title || t('notifications');
  show({ spokenTitle, content: <PushPopup {...payload} />, buttons });
  // The notification is shown only once, so no alert may replace it.
  Dialog.current?.keepUntilClosed();
  notificationsArrived.emit();
}

function PushPopup({ title, body, imageUrl }: PushPayload) {
  const size = useIsShortScreen() ? 64 : 150;
  return (
    <ScrollView contentContainerStyle={styles.column}>
      {imageUrl ? <Image source={imageUrl} style={{ width: size, height: size }} contentFit="contain" /> : null}
      <Text size="TextFieldSize" weight="500" align="center">
        {title}
      </Text>
      <Text size="TextFieldSize" weight="500" color="SecondaryTextColor" align="center">
        {body}
      </Text>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingBottom: 30, paddingHorizontal: 16, gap: 4 },
});
