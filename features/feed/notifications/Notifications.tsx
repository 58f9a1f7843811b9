import { StyleSheet, View } from 'react-native';
import { from, map } from 'rxjs';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import {
  type ActionRecord,
  createScreenStore,
  createSimpleAction,
  NativeLoader,
  on,
  onSuccess,
  reducer,
  type StateOf,
} from '#/data/core';
import type { Id } from '#/data/records';
import { hasNewNotifications, takeNewNotifications, unreadChanged } from './newNotifications';
import { createCurrentUserNotificationList } from './NotificationList';

const { loadCurrentUserNofitications } = myCommunicationAction;
const markNew = createSimpleAction<Id[]>('NOTIFICATIONS/MARKNEW');
const beginVisit = createSimpleAction('NOTIFICATIONS/BEGINVISIT');

const slices = {
  currentInfo: {
    notifications: myCommunicationReducer.notifications,
    notificationsPageInfo: myCommunicationReducer.notificationPageInfo,
    /** Notifications stay marked as new until the next visit. */
    newIds: reducer<Id[]>(
      [],
      on((known, { payload }: ActionRecord<Id[]>) => [...known, ...(payload ?? [])], markNew),
      on((): Id[] => [], beginVisit),
    ),
  },
};
type State = StateOf<typeof slices>;

// Notifications only count as read if the user is still on this screen when the list has loaded.
const readNew = onSuccess(loadCurrentUserNofitications, (list, { screen }) =>
  Number(list?.PageNumber) === 1 && screen.isFocused()
    ? from(takeNewNotifications()).pipe(map((ids) => markNew.trigger(ids)))
    : null,
);

const store = createScreenStore(slices, [readNew]);

export class Notifications extends NativeLoader {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    // Refetch when notifications arrive while the list is open. They need no dot on the bell.
    this.cleanups.push(
      unreadChanged.listen(() => hasNewNotifications() && this.store.screen?.isFocused() && this.onFocus()),
    );
  }

  override onOpen() {
    this.store.set(beginVisit);
  }

  override onFocus() {
    void this.store.sendRequest(loadCurrentUserNofitications);
  }

  override renderContent() {
    return <NotificationsContent />;
  }
}

const OwnNotifications = createCurrentUserNotificationList<State>('currentInfo');

function NotificationsContent() {
  return (
    <View style={styles.screen}>
      <OwnNotifications />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
