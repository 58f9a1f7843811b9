import { StyleSheet, View } from 'react-native';
import type { FormPartyStat, Party } from '#/data/records';
import { useAtomValue } from '#/platform/atom';
import { Text } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { isConnectionSilent } from '../duelHub';
import { Versus } from './Versus';

/** The two players of a duel. */
export function DuelPair({ stats }: { stats: readonly FormPartyStat[] }) {
  const { Colors } = useTheme();
  const isSilent = useAtomValue(isConnectionSilent);
  return (
    <>
      <View style={styles.area}>
        <Side party={stats[0]?.Party} color={Colors.AccentColor} />
        <View style={styles.versus}>
          <Versus />
        </View>
        <Side party={stats[1]?.Party} color={Colors.PrimaryColor} />
      </View>
      {isSilent && <Text text="duel_line_silent" weight="600" align="center" />}
    </>
  );
}

function Side({ party, color }: { party?: Party; color: string }) {
  return (
    <View style={styles.side}>
      <View style={[styles.frame, { backgroundColor: color }]}>
        <UserImage imageUrl={party?.ImageUrl} size={72} />
      </View>
      <Text weight="600" align="center" numberOfLines={2}>
        {party?.Name || '-'}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the photos level when only one name needs a second line.
  area: { width: '90%', height: 200, paddingTop: 48, alignSelf: 'center', flexDirection: 'row' },
  versus: { marginTop: 10 },
  side: { flex: 1, alignItems: 'center', gap: 8 },
  frame: { width: 80, height: 80, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
});
