import { StyleSheet } from 'react-native';
import { hasUnreadFeedback } from '#/shell/drawer/unreadFeedback';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t } from '#/ui-kit/texts';
import { UnreadDot } from '../UnreadDot';

export function TicketsButton() {
  const isUnread = hasUnreadFeedback();
  return (
    <Touchable
      aria-label={isUnread ? `${t('feedback_my')}, ${t('feedback_unread')}` : t('feedback_my')}
      hitSlop={10}
      onPress={() => navigate('MyFeedback', {})}
      style={styles.button}
    >
      <Icon outline="archive-outline" size={24} color="PrimaryColor" />
      {isUnread && <UnreadDot style={styles.dot} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: 12 },
  dot: { position: 'absolute', top: 0, right: 0 },
});
