import { Platform } from 'react-native';
import type { Presentation, PushNotification, PushPayload } from '#/platform/pushNotifications';
import { pushNotifications } from '#/platform/pushNotifications';
import type { DialogButton, DialogButtons } from '#/ui-kit/dialog';
import { Dialog, showAs } from '#/ui-kit/dialog';
import { activeRouteName } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { whenHome } from '../links/followLink';
import { formIdOf } from '../links/formIdOf';
import { rejectDuel } from '../rootStore';
import { currentRoot } from '../routes/currentRoot';
import { duelsChanged, notificationsArrived } from '../shellSignals';
import { isAboutDuel, setNotification } from './duelNotification';
import { openNotificationLink } from './openNotificationLink';
import { PushPopup } from './PushPopup';

const shownByDevice: Presentation = { alert: true, sound: true, badge: true };
const shownHere: Presentation = { alert: false, sound: true, badge: false };

const reloadLobby = () => activeRouteName() === 'StartDuelDetail' && duelsChanged.send();

/**
 * What a button of the pop-up does comes after the pop-up has closed, or it could not open a dialog of its own. "Back"
 * never stands for such a button: nobody turns a duel down by leaving.
 */
const button = (text: string, action: () => void): DialogButton => ({
  text,
  defaultClose: false,
  onPress: () => {
    Dialog?.close();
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
    const open = button(t('notification_forms_info'), () => openNotificationLink(url));
    return { negativeButton: close, positiveButton: open };
  }
  if (!/duels/i.test(url)) return { positiveButton: close };
  const reject = button(t('quiz_duel_reject_button_camel_case'), () => whenHome(() => rejectDuel(formId)));
  const accept = button(t('quiz_duel_accept_button_camel_case'), () => openNotificationLink(url));
  return { negativeButton: currentRoot === 'E' ? reject : close, positiveButton: accept };
}

function showPopup(payload: PushPayload) {
  const buttons = payload.url ? buttonsFor(payload.url) : { positiveButton: { text: t('dialog_close_upper') } };
  showAs('Popup', 'InContent', (dialog) =>
    dialog.createContent('', <PushPopup {...payload} />, buttons, false, null, true),
  );
  notificationsArrived.send();
}

function arriveInForeground({ payload }: PushNotification): Presentation {
  reloadLobby();
  // Nothing may cover a question that somebody is answering, or take the place of another dialog.
  if (!payload || !Dialog || Dialog.isVisible() || activeRouteName() === 'Quiz') return shownByDevice;
  showPopup(payload);
  return shownHere;
}

function follow({ payload }: PushNotification) {
  if (payload?.url) openNotificationLink(payload.url);
  else notificationsArrived.send();
}

function arriveInBackground(notification: PushNotification): Presentation {
  if (currentRoot !== 'E') reloadLobby();
  if (currentRoot === 'E' || Platform.OS !== 'ios') follow(notification);
  else notificationsArrived.send();
  return shownByDevice;
}

function open(notification: PushNotification) {
  if (currentRoot !== 'E') {
    reloadLobby();
    setNotification(isAboutDuel(notification) ? notification : null);
  }
  follow(notification);
}

/** Registers the device and deals with every notification from then on. */
export function handlePushes(): void {
  pushNotifications.createChannels([
    {
      id: 'local_notification',
      name: 'Local channel',
      description: 'Local notification channel',
      importance: 'high',
      isSilent: true,
    },
    { id: 'channel_01', name: 'Channel Name', importance: 'max' },
    { id: 'fcm_notification', name: 'FCM Notification', importance: 'max' },
  ]);
  pushNotifications.register({ foreground: arriveInForeground, background: arriveInBackground, opened: open });
  pushNotifications.removeDelivered();
}
