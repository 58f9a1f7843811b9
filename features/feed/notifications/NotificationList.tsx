import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { isSameId } from '#/data/core';
import type { Commessage, Id } from '#/data/records';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { MessageList, type MessageListProps } from '../MessageList';
import { Notification } from './Notification';
import { ringingBell } from './ringingBell';

export interface NotificationListProps extends MessageListProps {
  /** The notifications that are marked as new. */
  unreadNotificationList: readonly Id[];
  /** Renders a row instead of `Notification`. Null stands for a placeholder. */
  renderNotification?: (notification: Commessage | null) => ReactElement;
  renderEmptyState?: () => ReactElement;
  emptyStateProps?: IEmptyStateProps;
}

export function NotificationList(props: NotificationListProps) {
  const { hasRingingBell } = useTenant();
  const { Colors } = useTheme();
  const { unreadNotificationList, renderNotification, renderEmptyState, emptyStateProps, ...list } = props;
  const isNew = ({ CommessageId }: Commessage) => unreadNotificationList.some((id) => isSameId(id, CommessageId));
  const render = (notification: Commessage | null) =>
    renderNotification?.(notification) ?? (
      <Notification notification={notification} isNew={!!notification && isNew(notification)} />
    );
  return (
    <MessageList
      {...list}
      renderMessage={render}
      renderPlaceholder={() => render(null)}
      empty={
        renderEmptyState?.() ?? (
          <EmptyState
            lottie={hasRingingBell ? ringingBell : undefined}
            svg={<EmptyPicture name="notifications" />}
            title={t('notification_list_empty_state')}
            description={null}
            headerStyle={[styles.emptyTitle, { color: Colors.SecondaryTextColor }]}
            {...emptyStateProps}
          />
        )
      }
      contentStyle={styles.content}
    />
  );
}

export const createCurrentUserNotificationList = connectSlice(NotificationList, {
  messages: 'notifications',
  pageInfo: 'notificationsPageInfo',
  unreadNotificationList: 'newIds',
});

const styles = StyleSheet.create({
  content: { paddingTop: 12 },
  emptyTitle: { fontSize: 16, fontWeight: '400' },
});
