import { StyleSheet, View } from 'react-native';
import { plainNumber } from '#/data/core';
import { Icon, Text } from '#/ui-kit/base';

/** The time that somebody needed. None, or no time at all, draws nothing. */
export function Duration({ seconds, color = 'LeaderboardValue' }: { seconds?: number | null; color?: string }) {
  if (!seconds) return null;
  return (
    <View style={styles.row}>
      <Text size="SmallSize" color={color}>
        {`${plainNumber(seconds)}sn`}
      </Text>
      <Icon outline="clock-outline" size={14} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 4 } });
