/*
 * Draws two tabs and reports which one was pressed. The choice belongs to the parent, which passes
 * it back as `isTeamShown`.
 */
import { StyleSheet, View } from 'react-native';
import { Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';

interface Props {
  isTeamShown: boolean;
  onChange: (isTeamShown: boolean) => void;
}

/** Switches between the general leaderboard and the team leaderboard. */
export function RankingKinds({ isTeamShown, onChange }: Props) {
  const { Colors } = useTheme();
  return (
    <View role="tablist" style={styles.row}>
      {(['mission_general', 'mission_team'] as const).map((text, value) => {
        // The position in the list is the value: index 0 becomes false for the general
        // leaderboard, index 1 true for the team one. Reordering the texts would swap their
        // meaning, and the event names, which contain the index, would change too.
        const isActive = isTeamShown === !!value;
        return (
          <Touchable
            key={text}
            eventName={`secondary_menu_${value}`}
            role="tab"
            aria-selected={isActive}
            onPress={() => onChange(!!value)}
            style={[styles.tab, { borderBottomColor: isActive ? Colors.AccentColor : 'transparent' }]}
          >
            <Text text={text} size="TextFieldSize" align="center" color={isActive ? 'PrimaryTextColor' : '#8D919C'} />
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 42, marginBottom: 10 },
  tab: { flex: 1, justifyContent: 'center', borderBottomWidth: 2 },
});
