import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Icon, Image, List, type ListProps, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { EmptyPicture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';

export interface RewardUsageListProps extends Pick<
  ListProps<UserReward>,
  'isLoading' | 'header' | 'onScroll' | 'contentStyle'
> {
  rewardUsages?: readonly UserReward[] | null;
}

const keyOf = ({ UserRewardId }: UserReward) => `ruli_${UserRewardId}`;

/** The user's requests to use rewards, and whether they are still pending. */
export function RewardUsageList({ rewardUsages, ...list }: RewardUsageListProps) {
  return (
    <List
      {...list}
      items={rewardUsages}
      keyExtractor={keyOf}
      renderItem={({ item: usage }) => <UsageCard usage={usage} />}
      empty={<EmptyState svg={<EmptyPicture name="medal" />} />}
    />
  );
}

function UsageCard({ usage }: { usage: UserReward }) {
  const { Colors, Elevation, Text: Sizes } = useTheme();
  const isWaiting = usage.CurrentStatus === 'WTG';
  return (
    <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
      <Image
        source={usage.ImageUrl}
        mode="mobile"
        contentFit="contain"
        style={[styles.picture, isWaiting && styles.faded]}
      />
      <View style={styles.words}>
        <Text size="TextFieldSize" weight="700" color="PrimaryColor">
          {usage.Name}
        </Text>
        <Text size="SmallSize" color="PrimaryColor">
          {plainTextOf(usage.Description)}
        </Text>
      </View>
      <View
        style={[styles.status, { backgroundColor: isWaiting ? 'rgba(253, 213, 53, .4)' : 'rgba(180, 211, 70, .4)' }]}
      >
        <Icon
          name={isWaiting ? 'info' : 'check'}
          size={Sizes.SmallSize}
          color={isWaiting ? 'WaitingColor' : 'ActiveGreen'}
        />
      </View>
    </View>
  );
}

export const createRewardUsageList = connectSlice(RewardUsageList, ['rewardUsages']);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    margin: 8,
    padding: 12,
    borderTopLeftRadius: 24,
    borderBottomLeftRadius: 24,
  },
  picture: { width: 100, height: 100 },
  faded: { opacity: 0.5 },
  words: { flex: 1, minWidth: 0, gap: 4, paddingRight: 24 },
  status: {
    position: 'absolute',
    top: 12,
    right: 12,
    width: 20,
    height: 20,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
