import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage } from '#/data/records';
import { Icon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { imageLabel } from '#/ui-kit/base/imageLabel';
import { t } from '#/ui-kit/texts';
import { useTheme, visibleOn } from '#/ui-kit/theme';
import { SentTime } from '../SentTime';
import { openNotification } from './openNotification';

export interface NotificationProps {
  /** Null renders a placeholder. */
  notification: Commessage | null;
  isNew?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export const Notification = memo(function Notification({ notification, isNew, containerStyle }: NotificationProps) {
  const { Colors, Elevation } = useTheme();
  const style = [styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }, containerStyle];
  if (!notification) return <Placeholder style={style} />;

  const { Name, Description, BeginTime, ActionLink, ReferenceKey } = notification;
  const fill = ReferenceKey ? Colors.PrimaryColor : Colors.PrimaryDarkColor;
  return (
    <Touchable
      role={ActionLink ? 'link' : 'none'}
      activeOpacity={ActionLink ? 0.7 : 1}
      onPress={ActionLink ? () => openNotification(notification) : undefined}
      style={style}
    >
      <View style={styles.head}>
        <View style={[styles.bell, { backgroundColor: fill }]}>
          <Icon name="bell" size={18} color={visibleOn(fill, '#FFFFFF')} />
          {isNew && <View {...imageLabel(t('notification_new'))} testID="new_notification" style={styles.dot} />}
        </View>
        <Text weight="700" style={styles.name}>
          {Name}
        </Text>
      </View>
      <Text size="SmallSize">{Description}</Text>
      <SentTime time={BeginTime} />
    </Touchable>
  );
});

function Placeholder({ style }: { style: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme();
  return (
    <View style={style}>
      <View style={styles.head}>
        <View style={[styles.bell, { backgroundColor: Colors.GrayBackground }]}>
          <Icon outline="bell-outline" size={20} color="PrimaryDarkColor" />
        </View>
        <Skeleton width="60%" />
      </View>
      <Skeleton height={12} />
      <SentTime isPlaceholder />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, marginHorizontal: 16, marginBottom: 12, padding: 12, borderRadius: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  bell: { width: 36, height: 36, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', top: -5, right: -5, width: 14, height: 14, borderRadius: 7, backgroundColor: '#DD1686' },
  name: { flex: 1 },
});
