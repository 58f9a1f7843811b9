/*
 * Shows the home mission's current level as a card that opens the mission's detail screen.
 * `CurrentLevel` feeds the mission from the `currentInfo` slice into `Level`, which picks the
 * level with `currentLevelIndex` and passes it on to `LevelInProgress`. Without a mission or a
 * level, `NoLevel` chooses between a skeleton, a retry button and the empty card. The texts come
 * formatted from `levelTexts`, while the track gets the raw percentage of the same level.
 */
import { StyleSheet, View } from 'react-native';
import type { Mission, MissionNode } from '#/data/records';
import { viewedKindOf } from '#/shell/manager/viewedParty';
import { TourZone } from '#/shell/tour/TourZone';
import { Icon, ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { Picture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import type { HomeState } from '../homeSlices';
import { currentLevelIndex, levelTexts } from './levelRules';
import { LevelTrack } from './LevelTrack';
import { MissionsEmpty } from './MissionsEmpty';

const tourStep = 'Takip ve Kontrol:Görevlerinde tamamlaman gereken hedeflerini buradan görüntüleyebilirsin.';

/** The current level of the tenant's home mission. */
function Level({ mission, isLoading }: { mission: Mission | null; isLoading?: boolean }) {
  const { tour, linksAllTargets } = useTenant();
  const levels = mission?.Nodes ?? [];
  // An empty list gives the index -1, so `level` is undefined and `NoLevel` is shown. The check on
  // `level` below is therefore needed even though an index always comes back.
  const index = currentLevelIndex(levels);
  const level = levels[index];
  // The position counts from one: the second of three levels reads `2/3`. A mission with a single
  // level gets an empty position, because `1/1` would tell nothing.
  return (
    <TourZone zone={tour === 'surveys' ? -1 : 3} text={tourStep} style={styles.block}>
      <View style={styles.header}>
        <Text text="target_param_mission" size="HeaderSize" weight="600" color="PrimaryDarkColor" role="heading" />
        {linksAllTargets && !!level && (
          <Touchable
            aria-label={t('button_all')}
            labelSuffix={t('target_param_mission')}
            hitSlop={10}
            onPress={() => navigate('Missions')}
          >
            <Text text="button_all" size="SmallSize" style={styles.link} />
          </Touchable>
        )}
      </View>
      {mission && level ? (
        <LevelInProgress
          mission={mission}
          level={level}
          position={levels.length > 1 ? `${index + 1}/${levels.length}` : ''}
        />
      ) : (
        <NoLevel isLoading={isLoading} />
      )}
    </TourZone>
  );
}

/** Teams have no home mission. */
export const CurrentLevel = connectSlice(Level, (info: HomeState['currentInfo']) => ({
  mission: viewedKindOf(info) === 'team' ? null : info.paramMission,
}))<HomeState>('currentInfo');

function NoLevel({ isLoading }: { isLoading?: boolean }) {
  // This hook has to run before the early return below, since React needs the same hooks in the
  // same order on every render.
  const retry = useErrorRetry();
  // Loading takes precedence over a failure, so a retry button gives way to the skeleton while
  // data is on its way. The skeleton is as high as the empty card and as the least height of a
  // level's card, which keeps the page from jumping.
  if (isLoading) return <Skeleton height={180} radius={12} />;
  return retry ? <LoadFailure onRetry={retry} isSmall /> : <MissionsEmpty height={180} />;
}

function LevelInProgress({ mission, level, position }: { mission: Mission; level: MissionNode; position: string }) {
  const { Colors, Elevation } = useTheme();
  // `goal` is null if the level has no statistics, or has neither a task nor a ratio as its type.
  // The scale then runs from 0 to an infinity sign instead of a number. `unit` and `unitIcon` are
  // never both set, so the value is followed by one of them at most.
  const { name, percentage, goal, value, unit, unitIcon } = levelTexts(level);
  return (
    <Touchable
      eventName="showMission"
      eventParams={{ missionId: mission.MissionId }}
      activeOpacity={0.8}
      onPress={() => navigate('MissionDetail', { missionInfo: mission })}
      style={[styles.card, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}
    >
      <Text size="TextFieldSize" weight="700" numberOfLines={1}>
        {mission.Name}
      </Text>
      <Text color="SecondaryTextColor" numberOfLines={1}>{`${name ?? ''} ${position}`}</Text>
      <View style={styles.row}>
        <Text size="SmallSize">0</Text>
        {goal === null ? <Icon outline="infinity" size={16} /> : <Text size="SmallSize">{goal}</Text>}
      </View>
      <LevelTrack
        progress={level.Stat?.Percentage ?? 0}
        end={
          <View
            style={[
              styles.prize,
              { borderColor: Colors.ProgressBackground, backgroundColor: Colors.DefaultBackground },
            ]}
          >
            <Picture name="targetActive" size={22} />
          </View>
        }
      />
      <View style={styles.row}>
        <Text size="SmallSize" weight="700">
          {percentage}
        </Text>
        <View style={styles.value}>
          <Text size="SmallSize" weight="700" color="PrimaryColor">{`${value} ${unit ?? ''}`}</Text>
          <ServerIcon name={unitIcon} size={12} color="PrimaryColor" />
        </View>
        <View style={styles.spacer} />
      </View>
    </Touchable>
  );
}

/**
 * The prize circle reaches 8 points beyond the end of the track, which is the margin that
 * `LevelTrack` leaves on the right when it gets an `end`. Change both together, or the circle no
 * longer ends flush with the card's content. The spacer keeps the reached value away from the
 * right edge.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: 20, gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  link: { textDecorationLine: 'underline' },
  card: { minHeight: 180, borderRadius: 12, padding: 16, gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  value: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  spacer: { width: 40 },
  prize: {
    position: 'absolute',
    right: -8,
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
