import { StyleSheet, View } from 'react-native';
import { plainNumber } from '#/data/core';
import { Icon, Text } from '#/ui-kit/base';

/** Shows how long the user took, or nothing if that is 0 or unknown. */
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
