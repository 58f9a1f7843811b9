import { StyleSheet, View } from 'react-native';
import type { RewardLevel } from '#/data/records';
import { Icon, Image, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { Picture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { InfoTooltip } from '#/ui-kit/widgets/InfoTooltip';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';

export interface UserSeriesProps {
  rewardLevel?: RewardLevel | null;
  isLoading?: boolean;
}

/** The user's reward level. */
export function UserSeries({ rewardLevel, isLoading }: UserSeriesProps) {
  useLanguage();
  const retry = useErrorRetry();
  if (!rewardLevel && !isLoading && !retry) return null;
  return (
    <View style={styles.area}>
      <Text text="profile_level_title" role="heading" size="HeaderSize" weight="700" />
      <View style={styles.card}>
        {rewardLevel ? (
          <LevelRow level={rewardLevel} />
        ) : retry && !isLoading ? (
          <LoadFailure onRetry={retry} isSmall />
        ) : (
          <>
            <Skeleton width={50} height={50} radius={25} />
            <View style={styles.words}>
              <Skeleton width="40%" />
              <Skeleton width="60%" />
            </View>
          </>
        )}
      </View>
    </View>
  );
}

function LevelRow({ level: { Level, Name, Description, ImageUrl } }: { level: RewardLevel }) {
  const title = t('level_title');
  return (
    <>
      <Image source={ImageUrl} placeholder={<Picture name="targetActive" size={50} />} style={styles.picture} />
      <View style={styles.words}>
        <Text weight="700">{Name || title}</Text>
        <Text size="SmallSize">{`${Level && Level >= 1 ? Level : 1}. ${title}`}</Text>
      </View>
      {!!Description && (
        <InfoTooltip labelSuffix={Name || title} tip={Description}>
          <Icon outline="information-outline" size={24} />
        </InfoTooltip>
      )}
    </>
  );
}

export const createCurrentUserSeries = connectSlice(UserSeries, ['rewardLevel']);

const styles = StyleSheet.create({
  area: { gap: 8, paddingHorizontal: 16 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderWidth: 1,
    borderColor: '#F4F4F5',
    borderRadius: 16,
  },
  picture: { width: 50, height: 50, borderRadius: 25 },
  words: { flex: 1, gap: 4 },
});
