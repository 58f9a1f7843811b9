/*
 * Stacks a row's duration above the values that `popupValues` picks from it, with earned values
 * switched on regardless of the leaderboard's own setting.
 */
import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, type OutlineIconName } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { Duration } from './Duration';
import { popupValues } from './chosenValues';

/** The values of a leaderboard row, as the party's card shows them. */
export function PopupValues({ row }: { row: LeaderboardEntry }) {
  const { Colors } = useTheme();
  // The icon's name arrives as plain text, and the cast means that the compiler doesn't check
  // whether such an outline icon exists. The check mark has a fixed color; other icons follow the
  // theme.
  return (
    <View style={styles.column}>
      <Duration seconds={row.Duration} />
      <ValueInfos
        valueInfos={popupValues(row.ValueInfos)}
        showEarnedValue
        useSeparator
        isColumn
        textStyle={{ color: Colors.LeaderboardValue }}
        renderIcon={(name) => (
          <Icon
            outline={name as OutlineIconName}
            size={16}
            color={name === 'check-circle-outline' ? '#40C41A' : 'PrimaryColor'}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 4 },
});
