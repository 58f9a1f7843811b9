import { StyleSheet, View } from 'react-native';
import type { KudosPerformance } from '#/data/records';
import { PodiumName } from '#/features/rankings/PodiumName';
import { useScreenSize } from '#/platform/screen';
import { Icon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { imageLabel } from '#/ui-kit/base/imageLabel';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { UserImage } from '#/ui-kit/people/UserImage';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import type { KudosTitleParams } from './routes';

export interface KudosPodiumProps extends KudosTitleParams {
  best: KudosPerformance[] | null;
  isLoading?: boolean;
}

/** The three users with the most kudos for a title. The first one is in the middle. */
export function KudosPodium({ reward, best, isLoading }: KudosPodiumProps) {
  const { Colors } = useTheme();
  const { whispersKudos } = useTenant();
  const retry = useErrorRetry();
  if (isLoading && !best) return <Placeholder />;
  if (retry && !best) return <LoadFailure onRetry={retry} isSmall />;
  const [first, second, third] = best ?? [];
  if (!first || !second || !third) return null;
  const Place = whispersKudos ? BoardPlace : PodiumPlace;
  return (
    <View style={[styles.panel, { borderColor: Colors.GrayBackground, backgroundColor: Colors.DefaultBackground }]}>
      <View style={styles.head}>
        <View>
          <Text size="TextFieldSize" weight="700">
            {whispersKudos ? 'Fısıltı Panosu' : 'Liderlik Tablosu'}
          </Text>
          <Text text="kudos_this_period" size="SmallSize" color="SecondaryTextColor" />
        </View>
        {!whispersKudos && (
          <Touchable hitSlop={12} onPress={() => navigate('KudosLeaderboard', { reward })}>
            <Text color="PrimaryColor" style={styles.link}>
              Tümü
            </Text>
          </Touchable>
        )}
      </View>
      <View style={styles.places}>
        {[third, first, second].map((entry, index) => (
          <Place key={index} entry={entry} />
        ))}
      </View>
    </View>
  );
}

const headHeight = 42;
const medals: Record<number, string> = { 1: '#FDCC68', 2: '#9AA4B2', 3: '#F38744' };

/** Replaces missing names and numbers. */
const displayValuesOf = ({ Party, Count }: KudosPerformance) => ({ name: Party?.Name ?? '-', count: Count || 0 });

/** Keeps both pictures level, even if one name needs two lines. 19 is half of 188 - 150, the difference in height. */
const besideFirst = { alignSelf: 'flex-start', justifyContent: 'flex-start', marginTop: 19 } as const;

function PodiumPlace({ entry }: { entry: KudosPerformance }) {
  const { Colors, Elevation } = useTheme();
  const { name, count } = displayValuesOf(entry);
  const isFirst = Number(entry.Rank) === 1;
  const medal = medals[entry.Rank ?? 0];
  const size = isFirst ? { flex: 1.1, minHeight: 188 } : { flex: 1, minHeight: 150, ...besideFirst };
  return (
    <View
      accessible
      style={[
        styles.place,
        size,
        isFirst
          ? [Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]
          : { backgroundColor: `${Colors.GrayBackground}80` },
      ]}
    >
      {isFirst && <Icon name="crown" size={24} color="#F5B82E" />}
      <UserImage imageUrl={entry.Party?.ImageUrl} size={isFirst ? 80 : 60} />
      {!!medal && (
        <View {...imageLabel(`${entry.Rank}.`)}>
          <Icon name="medal" size={isFirst ? 24 : 20} color={medal} />
        </View>
      )}
      <PodiumName size="SmallSize">{name}</PodiumName>
      <Text size="SmallSize" color="SecondaryTextColor">{`${count} adet`}</Text>
    </View>
  );
}

function BoardPlace({ entry }: { entry: KudosPerformance }) {
  const { Colors, Elevation } = useTheme();
  const { width } = useScreenSize();
  const { Party } = entry;
  const Rank = Number(entry.Rank ?? 0);
  const { name, count } = displayValuesOf(entry);
  const color = medals[Rank] ?? '#BC1B06';
  const cardWidth = (width - 90) / 3;
  const size = Math.min(cardWidth - 8, Rank === 1 ? 80 : medals[Rank] ? 70 : 40);
  const badge = { width: size / 2, height: size / 2, borderRadius: size / 4, backgroundColor: color };
  return (
    <View
      accessible
      style={[
        styles.place,
        Elevation.Level2,
        { width: cardWidth, minHeight: 196, backgroundColor: Colors.DefaultBackground },
        Rank !== 1 && styles.lower,
      ]}
    >
      <View style={[styles.badge, badge]}>
        <Text weight="700" color={readableOn(color, Colors.DefaultBackground, Colors.PrimaryDarkColor)}>
          {Rank}
        </Text>
      </View>
      <UserImage imageUrl={Party?.ImageUrl} size={size} style={{ borderColor: color }} />
      <PodiumName size="SmallSize" weight="400">
        {name}
      </PodiumName>
      <Text size="SmallSize" color="SecondaryTextColor">
        Adet
      </Text>
      <Text weight="700">{count}</Text>
    </View>
  );
}

function Placeholder() {
  const { width } = useScreenSize();
  const { whispersKudos } = useTenant();
  return (
    <View style={[styles.panel, styles.frameless]}>
      <Skeleton width="40%" height={headHeight} />
      <View style={[styles.places, { minHeight: whispersKudos ? 205 : 188 }]}>
        {[0, 1, 2].map((place) => (
          <View key={place} style={styles.place}>
            <Skeleton width={80} height={80} radius={40} />
            {[0.2, 0.15, 0.1].map((share) => (
              <Skeleton key={share} width={width * share} height={10} />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

export const createKudosPodium = connectSlice(KudosPodium, { best: 'kudosPerformance' });

const styles = StyleSheet.create({
  panel: { marginVertical: 16, marginBottom: 4, padding: 8, borderWidth: 1, borderRadius: 12, gap: 8 },
  frameless: { borderColor: 'transparent' },
  head: { flexDirection: 'row', justifyContent: 'space-between', minHeight: headHeight, paddingHorizontal: 4 },
  link: { textDecorationLine: 'underline' },
  places: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  place: { alignItems: 'center', justifyContent: 'center', gap: 4, borderRadius: 10, padding: 4 },
  lower: { marginTop: 8 },
  badge: { alignItems: 'center', justifyContent: 'center' },
});
