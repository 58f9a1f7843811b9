import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LeaderboardEntry } from '#/data/records';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { nameOfParty } from '../arrangeRows';
import type { PartyPictures } from '../PartyCard';
import { podiumOrder } from '../Podium';
import { shortName } from './podiumValues';

interface Props extends PartyPictures {
  rows: readonly LeaderboardEntry[];
  hasBand?: boolean;
  /** Without stones under them, where the ranking is only a part of its page. */
  areLow: boolean;
  onPress: (row: LeaderboardEntry) => void;
  drawValues: (row: LeaderboardEntry) => ReactNode;
}

const stones = {
  1: { color: '#FEF7C3', ink: '#EAAA08', height: 205, top: 0 },
  2: { color: '#EEF2F6', ink: '#697586', height: 165, top: 10 },
  3: { color: '#FDEAD7', ink: '#EF6820', height: 130, top: 30 },
} as const;

/** The first three, each on a stone as high as their place. */
export function Pedestals({ rows, hasBand, areLow, onPress, drawValues, ...pictures }: Props) {
  const { Colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const cards = podiumOrder(rows).map(({ row, place }) => {
    const stone = stones[place];
    const isTeam = !!row.Party && row.Party.PartyUType !== 'USR';
    const ground = areLow
      ? { minHeight: 90 }
      : { minHeight: hasBand ? stone.height : 90, backgroundColor: stone.color };
    return (
      <Touchable
        key={place}
        disabled={!row.Party}
        onPress={() => onPress(row)}
        style={[styles.card, !hasBand && { marginTop: stone.top }]}
      >
        <Icon name={place === 1 ? 'crown' : 'medal'} size={28} color={stone.ink} />
        <View style={styles.picture}>
          <UserImage
            size={areLow && place !== 1 ? 66 : 80}
            imageUrl={row.Party?.ImageUrl}
            defaultImageUri={isTeam ? pictures.defaultGroupImageUri : pictures.defaultImageUri}
            isGrup={isTeam}
          />
        </View>
        <View style={[styles.stone, ground]}>
          <Text weight="700" align="center" numberOfLines={1} color={areLow ? undefined : '#202939'}>
            {shortName(nameOfParty(row))}
          </Text>
          {drawValues(row)}
        </View>
      </Touchable>
    );
  });
  const room = { paddingTop: top + 50 };
  if (!hasBand) return <View style={[styles.podium, room]}>{cards}</View>;
  return (
    <LinearGradient
      colors={[Colors.PrimaryColor, `${Colors.PrimaryColor}CF`]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={[styles.podium, styles.band, room]}
    >
      {cards}
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  podium: { flexDirection: 'row', alignItems: 'flex-end', gap: 6, paddingHorizontal: 6 },
  band: { borderBottomLeftRadius: 32, borderBottomRightRadius: 32, overflow: 'hidden' },
  card: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4 },
  // Half of it stands before the stone.
  picture: { zIndex: 1, marginBottom: -44 },
  stone: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 4,
    paddingTop: 52,
    paddingHorizontal: 6,
    paddingBottom: 12,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
  },
});
