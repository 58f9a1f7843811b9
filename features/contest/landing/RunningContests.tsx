import { useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import type { Topic } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Skeleton, Text } from '#/ui-kit/base';
import { EmptyPicture } from '#/ui-kit/pictures';
import { Carousel, type CarouselHandle, type PageOffset } from '#/ui-kit/widgets/Carousel';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { ContestCard } from './ContestCard';

interface Props {
  topics: readonly Topic[] | null | undefined;
  isLoading?: boolean;
}

const keyOf = ({ TopicId }: Topic) => TopicId;

/** A carousel of contests, with the name and description of the centered one above it. */
export function RunningContests({ topics, isLoading }: Props) {
  const { width, height } = useScreenSize();
  const textCarousel = useRef<CarouselHandle>(null);
  const [chosenIndex, setChosenIndex] = useState(0);
  if (!topics?.length) {
    return isLoading ? (
      <Placeholders />
    ) : (
      <EmptyState
        svg={<EmptyPicture name="outfitContest" />}
        title="Moda Haftası Henüz Başlamadı"
        description="Fakat bu senin yaratıcılığını konuşturmana engel değil 🙂"
      />
    );
  }

  const cardHeight = height * (height > 650 ? 0.5 : 0.55);
  // A refetch may return fewer contests.
  const activeIndex = Math.min(chosenIndex, topics.length - 1);
  const showContest = (index: number) => {
    setChosenIndex(index);
    textCarousel.current?.scrollTo(index, false);
  };
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Carousel
        ref={textCarousel}
        items={topics}
        keyExtractor={keyOf}
        pageWidth={width}
        firstIndex={activeIndex}
        scrollEnabled={false}
        style={{ flexGrow: 0, maxHeight: height * 0.17 }}
        renderItem={({ item: { Name, Description } }) => (
          <View style={styles.text}>
            <Text role="heading" size="HeaderBigSize" weight="700" align="center" numberOfLines={2}>
              {Name}
            </Text>
            <Text color="SecondaryTextColor" align="center" numberOfLines={3}>
              {Description}
            </Text>
          </View>
        )}
      />
      <Carousel
        items={topics}
        keyExtractor={keyOf}
        pageWidth={width * 0.65}
        width={width}
        firstIndex={activeIndex}
        style={{ flexGrow: 0, height: cardHeight + 24 }}
        onSnap={showContest}
        renderItem={({ item: topic, index, offset }) => (
          <Animated.View style={[styles.page, sideCardStyle(offset)]}>
            <ContestCard topic={topic} isCentered={index === activeIndex} width={width * 0.7} height={cardHeight} />
          </Animated.View>
        )}
      />
    </ScrollView>
  );
}

const sideCardStyle = (offset: PageOffset) => {
  const interpolate = (side: number) =>
    offset.interpolate({ inputRange: [-1, 0, 1], outputRange: [side, 1, side], extrapolate: 'clamp' });
  return { opacity: interpolate(0.6), transform: [{ scale: interpolate(0.7) }] };
};

const Placeholders = () => (
  <View style={styles.placeholders}>
    {(['40%', '80%', '70%', '50%'] as const).map((width) => (
      <Skeleton key={width} width={width} />
    ))}
    <Skeleton width="70%" height={360} radius={16} />
  </View>
);

const styles = StyleSheet.create({
  content: { paddingBottom: 20 },
  text: { gap: 6, paddingHorizontal: 24, paddingVertical: 8 },
  // Centers the card, which is wider than a page of the carousel.
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  placeholders: { alignItems: 'center', gap: 10, padding: 20 },
});
