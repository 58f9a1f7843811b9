import { StyleSheet, View } from 'react-native';
import { from, map } from 'rxjs';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import { createScreenStore, createSimpleAction, NativeLoader, onSuccess, slice, type StateOf } from '#/data/core';
import type { Id } from '#/data/records';
import { useTheme } from '#/ui-kit/theme';
import { takeNew } from './newNotifications';
import { createCurrentUserNotificationList } from './NotificationList';

const { loadCurrentUserNofitications } = myCommunicationAction;
const markNew = createSimpleAction<Id[]>('NOTIFICATIONS/MARKNEW');

const slices = {
  currentInfo: {
    notifications: myCommunicationReducer.notifications,
    notificationsPageInfo: myCommunicationReducer.notificationPageInfo,
    newIds: slice<Id[]>([], markNew),
  },
};
type State = StateOf<typeof slices>;

// Whoever could not load the list has not read it.
const readNew = onSuccess(loadCurrentUserNofitications, (page) =>
  Number(page?.PageNumber) === 1 ? from(takeNew()).pipe(map((ids) => markNew.trigger(ids))) : null,
);

const store = createScreenStore(slices, [readNew]);

/** What the firm has told the signed-in person. */
export class Notifications extends NativeLoader {
  override readonly store = store;

  override onOpen() {
    // New is new for one visit.
    this.store.set(markNew, []);
  }

  override onFocus() {
    void this.store.ask(loadCurrentUserNofitications);
  }

  override renderContent() {
    return <NotificationsContent />;
  }
}

const OwnNotifications = createCurrentUserNotificationList<State>('currentInfo');

function NotificationsContent() {
  const { Colors } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <OwnNotifications />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
