import { StyleSheet, View } from 'react-native';
import type { User } from '#/data/records';
import { Text } from '../base/Text';
import { connectSlice } from '../connectSlice';

/** Shows a player's name and group. */
export function UserBasicInfo({ user }: { user?: User | null }) {
  return (
    <View style={styles.row}>
      <View style={styles.column}>
        <Text weight="700" align="center">
          {user?.Name ?? ''}
        </Text>
        <Text size="SmallSize" align="center">
          {user?.Group?.Name ?? ''}
        </Text>
      </View>
    </View>
  );
}

export const createCurrentUserBasicDuelInfo = connectSlice(UserBasicInfo, ['user']);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', gap: 4 },
});
