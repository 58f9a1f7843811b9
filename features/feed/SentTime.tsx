import { StyleSheet, View } from 'react-native';
import type { DateTimeText } from '#/data/records';
import { Icon, Skeleton, Text } from '#/ui-kit/base';
import { timeAgo } from '#/ui-kit/texts/timeAgo';

export function SentTime({ time, isPlaceholder }: { time?: DateTimeText; isPlaceholder?: boolean }) {
  return (
    <View style={styles.row}>
      <Icon outline="clock-outline" size={14} color="SecondaryTextColor" />
      {isPlaceholder ? (
        <Skeleton width={70} height={10} />
      ) : (
        <Text size="SmallSize" color="SecondaryTextColor">
          {timeAgo(time)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
