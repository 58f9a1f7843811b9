import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { t } from '#/ui-kit/texts';
import { Carousel, type PageOffset } from '#/ui-kit/widgets/Carousel';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Reward } from '../Reward';
import { RewardDots } from '../RewardPages';

export interface LastBadgesSliderProps {
  lastRewards?: readonly UserReward[] | null;
  title?: string;
  /** True if the badges belong to another user. */
  isOtherUser?: boolean;
}

/** Fewer badges wouldn't fill the carousel. */
const minBadges = 3;

const keyOf = ({ UserRewardId }: UserReward) => UserRewardId;

const scaleByOffset = (offset: PageOffset) => {
  const between = (side: number) => offset.interpolate({ inputRange: [-1, 0, 1], outputRange: [side, 1, side] });
  return { opacity: between(0.24), transform: [{ scale: between(0.7) }] };
};

/** A carousel of the latest badges. */
export function LastBadgesSlider({ lastRewards, isOtherUser, title }: LastBadgesSliderProps) {
  const { width } = useScreenSize();
  const [index, setIndex] = useState(0);
  const { isLoading, retry } = useLoadStatus();
  if (!lastRewards?.length && isLoading) {
    return (
      <View style={[styles.area, styles.loading]}>
        <Skeleton width={160} height={24} />
        <Skeleton width={120} height={120} radius={60} />
        <Skeleton width="60%" />
      </View>
    );
  }
  if (!lastRewards && retry) return <LoadFailure onRetry={retry} isSmall />;
  if (!lastRewards || lastRewards.length < minBadges) return null;
  const shown = Math.min(index, lastRewards.length - 1);
  return (
    <View style={styles.area}>
      <Text size="HeaderSize" weight="700">
        {title ?? t(isOtherUser ? 'their_last_badges' : 'reward_last_badges')}
      </Text>
      <Carousel
        items={lastRewards}
        keyExtractor={keyOf}
        pageWidth={width / 3}
        width={width}
        isLooping
        autoPlayMs={8000}
        onSnap={setIndex}
        renderItem={({ item: badge, offset }) => (
          // Lets long names extend over the edges of their page.
          <Animated.View style={[scaleByOffset(offset), { marginHorizontal: -width / 12 }]}>
            <Reward reward={badge} imageSize={120} fontSize={18} singleLine />
          </Animated.View>
        )}
      />
      <Text align="center" style={styles.description}>
        {plainTextOf(lastRewards[shown]?.Description)}
      </Text>
      <RewardDots count={lastRewards.length} activeIndex={shown} />
    </View>
  );
}

export const createCurrentUserLastBadgesSlider = connectSlice(LastBadgesSlider, ['lastRewards']);

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: 8, paddingVertical: 12, overflow: 'hidden' },
  description: { width: '90%' },
  // The height of the loaded carousel.
  loading: { height: 267 },
});
