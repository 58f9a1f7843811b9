import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { useTheme } from '#/ui-kit/theme';
import { Carousel } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';

interface Props {
  rewards: readonly UserReward[];
  drawPage: (reward: UserReward) => ReactElement;
  firstIndex?: number;
  onChangeIndex?: (index: number) => void;
}

const keyOf = ({ UserRewardId }: UserReward) => UserRewardId;

/** Rewards of one kind in a dialog, one at a time. */
export function RewardPages({ rewards, drawPage, firstIndex = 0, onChangeIndex }: Props) {
  const { width } = useScreenSize();
  const [index, setIndex] = useState(firstIndex);
  return (
    <View style={styles.area}>
      <Carousel
        items={rewards}
        keyOf={keyOf}
        pageWidth={width - 56}
        firstIndex={firstIndex}
        onSnap={(shown) => {
          setIndex(shown);
          onChangeIndex?.(shown);
        }}
        drawItem={drawPage}
      />
      {rewards.length > 1 && <RewardDots count={rewards.length} activeIndex={index} />}
    </View>
  );
}

export function RewardDots({ count, activeIndex }: { count: number; activeIndex: number }) {
  const { Colors } = useTheme();
  const colors = { color: Colors.PrimaryColor, passiveColor: `${Colors.AccentColor}5A` };
  return <PageDots count={count} activeIndex={activeIndex} {...colors} style={styles.dots} />;
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', flexShrink: 1 },
  dots: { marginTop: 8 },
});
