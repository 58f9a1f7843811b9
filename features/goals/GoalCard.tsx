import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Mission, MissionNode } from '#/data/records';
import { Image, ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { ProgressArc } from '#/ui-kit/widgets/ProgressArc';
import { currentLevelIndex, ringColor, ringProgress } from './goalRules';

interface GoalCardProps {
  goal: Mission;
  onPress: (levelIndex: number) => void;
}

/** The current level of a goal, with its prize and progress. */
export function GoalCard({ goal, onPress }: GoalCardProps) {
  const levels = goal.Nodes ?? [];
  const index = currentLevelIndex(levels);
  const level = levels[index];
  if (!level) return <View style={styles.cell} />;
  return (
    <Touchable
      eventName={`business_goal_${goal.MissionId}`}
      activeOpacity={1}
      onPress={() => onPress(index)}
      style={styles.cell}
    >
      <Card>
        <Prize level={level} />
        <Text weight="700" color="PrimaryColor" align="center" numberOfLines={2} style={styles.name}>
          {level.Name}
        </Text>
        {levels.length > 1 && (
          <Text size="SmallSize" weight="700" color="PrimaryDarkColor" style={styles.position}>
            {`${index + 1}/${levels.length}`}
          </Text>
        )}
      </Card>
    </Touchable>
  );
}

/** Shown while the goals are loading. */
export function GoalPlaceholder() {
  return (
    <View style={styles.cell}>
      <Card>
        <View style={styles.prize}>
          <Skeleton width={100} height={100} radius={50} />
        </View>
        <Skeleton width="100%" height={10} radius={10} style={styles.nameShimmer} />
      </Card>
    </View>
  );
}

function Card({ children }: { children: ReactNode }) {
  const { Colors, Elevation } = useTheme();
  return <View style={[styles.card, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}>{children}</View>;
}

function Prize({ level }: { level: MissionNode }) {
  const { Colors } = useTheme();
  const prize = level.Prizes?.[0];
  const isReward = prize?.PrizeType === 'RWD';
  if (!isReward && prize?.PrizeType !== 'SCR') return null;
  const progress = ringProgress(level);
  return (
    <View style={styles.prize}>
      {isReward ? (
        <Image
          source={prize.Reward?.ImageUrl}
          mode="mobile"
          contentFit="contain"
          placeholder={<Skeleton height="100%" radius={50} />}
          style={styles.picture}
        />
      ) : (
        <View style={[styles.picture, styles.score, { backgroundColor: Colors.PrimaryColor }]}>
          <ServerIcon name={prize.ScoreType?.Icon} size={48} color="DefaultBackground" />
        </View>
      )}
      {progress !== null && (
        <View style={styles.ring} pointerEvents="none">
          <ProgressArc
            progress={progress}
            size={120}
            strokeWidth={4}
            color={ringColor(progress, Colors)}
            trackColor={Colors.ProgressBackground}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1, padding: 8 },
  card: { flexGrow: 1, alignItems: 'center', padding: 12, paddingTop: 16, borderRadius: 10 },
  prize: { width: 120, height: 120, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 100, height: 100, borderRadius: 50 },
  score: { alignItems: 'center', justifyContent: 'center' },
  ring: StyleSheet.absoluteFill,
  name: { alignSelf: 'stretch', marginTop: 8 },
  nameShimmer: { marginTop: 14, marginBottom: 5 },
  position: { position: 'absolute', top: 5, right: 9 },
});
