import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { LeaderboardEntry } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { nameOfParty } from '../arrangeRows';
import type { PartyPictures } from '../PartyCard';
import { podiumOrder } from '../Podium';
import { type PodiumKind, shortName } from './podiumValues';

interface Props extends PartyPictures {
  rows: readonly LeaderboardEntry[];
  hasBand?: boolean;
  /** Quizzes have a band of a different color. */
  kind?: PodiumKind;
  /** True if the leaderboard fills the screen: the podium then keeps a distance from its edges. */
  isFullScreen?: boolean;
  /** Leaves out the pedestals, for a leaderboard that is only a part of its screen. */
  isCompact: boolean;
  onPress: (row: LeaderboardEntry) => void;
  renderValues: (row: LeaderboardEntry) => ReactNode;
}

const pedestals = {
  1: { color: '#FEF7C3', textColor: '#EAAA08', height: 205, top: 0 },
  2: { color: '#EEF2F6', textColor: '#697586', height: 165, top: 10 },
  3: { color: '#FDEAD7', textColor: '#EF6820', height: 130, top: 30 },
} as const;

/** The first three, on pedestals of different heights. */
export function Pedestals({ rows, hasBand, kind, isFullScreen, isCompact, onPress, renderValues, ...pictures }: Props) {
  const { Colors } = useTheme();
  const { top } = useSafeAreaInsets();
  const cards = podiumOrder(rows).map(({ row, place }) => {
    const pedestal = pedestals[place];
    const isTeam = !!row.Party && row.Party.PartyUType !== 'USR';
    const pedestalStyle = isCompact
      ? { minHeight: 90 }
      : { minHeight: hasBand ? pedestal.height : 90, backgroundColor: pedestal.color };
    return (
      <Touchable
        key={place}
        disabled={!row.Party}
        onPress={() => onPress(row)}
        style={[styles.card, !hasBand && { marginTop: pedestal.top }]}
      >
        <Icon name={place === 1 ? 'crown' : 'medal'} size={28} color={pedestal.textColor} />
        <View style={styles.picture}>
          <UserImage
            size={isCompact && place !== 1 ? 66 : 80}
            imageUrl={row.Party?.ImageUrl}
            defaultImageUri={isTeam ? pictures.defaultGroupImageUri : pictures.defaultImageUri}
            isGrup={isTeam}
          />
        </View>
        <View style={[styles.pedestal, pedestalStyle]}>
          <Text weight="700" align="center" numberOfLines={1} color={isCompact ? undefined : '#202939'}>
            {shortName(nameOfParty(row))}
          </Text>
          {renderValues(row)}
        </View>
      </Touchable>
    );
  });
  const padding = { paddingTop: top + 50, paddingHorizontal: isFullScreen ? 6 : 0 };
  const color = kind === 'Quiz' ? quizColor : Colors.PrimaryColor;
  if (!hasBand) return <View style={[styles.podium, padding]}>{cards}</View>;
  return (
    <LinearGradient
      colors={[color, `${color}CF`]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={[styles.podium, styles.band, padding]}
    >
      <BandPicture />
      {cards}
    </LinearGradient>
  );
}

const quizColor = '#3595C6';
const bandHeight = 400;
const rays = [-75, -45, -15, 15, 45, 75];

/** Rays of light that fall on the winner from above. */
function BandPicture() {
  const { width } = useScreenSize();
  const middle = width / 2;
  const at = (degrees: number) => `${middle + Math.tan((degrees * Math.PI) / 180) * bandHeight} ${bandHeight}`;
  return (
    <View style={styles.picturePlace} pointerEvents="none" aria-hidden>
      <Svg width={width} height={bandHeight}>
        {rays.map((degrees) => (
          <Path key={degrees} d={`M${middle} 0L${at(degrees - 6)}L${at(degrees + 6)}Z`} fill="#FFFFFF" opacity={0.08} />
        ))}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  picturePlace: { position: 'absolute', top: 0, left: 0 },
  podium: { flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
  band: { borderBottomLeftRadius: 32, borderBottomRightRadius: 32, overflow: 'hidden' },
  card: { flex: 1, minWidth: 0, alignItems: 'center', gap: 4 },
  // Half of the picture overlaps the pedestal.
  picture: { zIndex: 1, marginBottom: -44 },
  pedestal: {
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
