/*
 * Draws one line for each entry of the row's `ValueInfos`, with the task's name on the left and
 * its value on the right. Each entry goes into a `ValueInfos` component of its own, as a list of
 * one, so that it can stand beside its name.
 */
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import type { ValueFormat } from '#/ui-kit/values/valueText';

/** The values of each mission task, as the party's card shows them. */
export function TaskValues({ row, ...format }: { row: LeaderboardEntry } & Pick<ValueFormat, 'showEarnedValue'>) {
  const { Colors } = useTheme();
  // A line without a name has a single child, which `space-between` would put at the left edge,
  // hence the `centered` style.
  return (
    <View style={styles.column}>
      {row.ValueInfos?.map((info, index) => (
        <View key={info.Id ?? index} style={[styles.line, !info.MissionTaskName && styles.centered]}>
          {!!info.MissionTaskName && (
            <Text size="SmallSize" style={styles.name}>
              {info.MissionTaskName}
            </Text>
          )}
          <ValueInfos
            valueInfos={[info]}
            useSeparator
            showDecimal
            {...format}
            textStyle={{ color: Colors.LeaderboardValue }}
          />
        </View>
      ))}
    </View>
  );
}

/**
 * `flex: 1` gives the name the width that the value leaves free.
 */
const styles = StyleSheet.create({
  column: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  centered: { justifyContent: 'center' },
  name: { flex: 1 },
});
