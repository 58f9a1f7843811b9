import { type ReactElement, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { inertWhen } from '#/ui-kit/base/inertWhen';
import { useTheme } from '#/ui-kit/theme';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { PageDots, type PageDotsProps } from '#/ui-kit/widgets/PageDots';

interface Props {
  rewards: readonly UserReward[];
  renderPage: (reward: UserReward) => ReactElement;
  firstIndex?: number;
  onChangeIndex?: (index: number) => void;
}

const keyOf = ({ UserRewardId }: UserReward) => UserRewardId;

/** A carousel of rewards of one kind, for dialogs. */
export function RewardPages({ rewards, renderPage, firstIndex = 0, onChangeIndex }: Props) {
  const { width } = useScreenSize();
  const [index, setIndex] = useState(firstIndex);
  const pages = useRef<CarouselHandle>(null);
  return (
    <View style={styles.area}>
      <Carousel
        ref={pages}
        items={rewards}
        keyExtractor={keyOf}
        pageWidth={width - 56}
        firstIndex={firstIndex}
        onSnap={(shown) => {
          setIndex(shown);
          onChangeIndex?.(shown);
        }}
        // Hides the other pages from screen readers, which would read all of them as one.
        renderItem={({ item: reward, index: place }) => (
          <View {...inertWhen(place !== index)} style={styles.page}>
            <ScrollView>{renderPage(reward)}</ScrollView>
          </View>
        )}
      />
      {rewards.length > 1 && (
        <RewardDots count={rewards.length} activeIndex={index} onPress={(place) => pages.current?.scrollTo(place)} />
      )}
    </View>
  );
}

export function RewardDots(props: Pick<PageDotsProps, 'count' | 'activeIndex' | 'onPress'>) {
  const { Colors } = useTheme();
  const colors = { color: Colors.PrimaryColor, passiveColor: `${Colors.AccentColor}5A` };
  return <PageDots {...props} {...colors} style={styles.dots} />;
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', flexShrink: 1 },
  page: { flexShrink: 1 },
  dots: { marginTop: 8 },
});
