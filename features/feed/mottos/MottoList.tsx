import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Commessage } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, preloadImages, Skeleton, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { MottoCard } from './MottoCard';
import { MottoDots, type MottoDotsProps } from './MottoDots';

export interface MottoListProps extends Omit<MottoDotsProps, 'count' | 'activeIndex'> {
  mottos?: readonly Commessage[] | null;
  isLoading?: boolean;
  /** Renders a banner instead of `MottoCard`. */
  renderMotto?: (motto: Commessage, index: number) => ReactElement;
  renderEmptyState?: () => ReactNode;
  /** Called when the carousel has stopped at another banner. */
  onSnapToItem?: (motto: Commessage | null) => void;
  showArrow?: boolean;
  /** Stops the autoplay, for a carousel that is hidden. */
  isPaused?: boolean;
  /** 40% of the screen's width by default. */
  height?: number;
  containerStyle?: StyleProp<ViewStyle>;
  mottoContainerStyle?: StyleProp<ViewStyle>;
}

const autoPlayMs = 5000;

/** Extra height below the banners, where the dots are easy to see. */
export const dotsHeight = 20;

/** A carousel of banners that moves on by itself. */
export function MottoList(props: MottoListProps) {
  const { mottos, isLoading, renderMotto, renderEmptyState, onSnapToItem, showArrow, isPaused } = props;
  const { width } = useScreenSize();
  const { height = width / 2.5 } = props;
  const [activeIndex, setActiveIndex] = useState(0);
  const carousel = useRef<CarouselHandle>(null);
  const retry = useErrorRetry();
  const slides = mottos ?? [];

  useEffect(() => {
    const pictures = mottos?.flatMap(({ MediaUrl }) => MediaUrl || []) ?? [];
    if (pictures.length) preloadImages(pictures, 'mobile');
  }, [mottos]);

  if (!slides.length) {
    // The next carousel starts at its first banner.
    if (activeIndex) setActiveIndex(0);
    return (
      <View style={[{ minHeight: height }, props.containerStyle]}>
        {isLoading ? (
          <Skeleton height={height - dotsHeight} radius={8} style={[styles.placeholder, !renderMotto && styles.card]} />
        ) : retry ? (
          <LoadFailure onRetry={retry} isSmall />
        ) : (
          renderEmptyState?.()
        )}
      </View>
    );
  }
  const snap = (index: number) => {
    setActiveIndex(index);
    onSnapToItem?.(slides[index] ?? null);
  };
  return (
    <View style={props.containerStyle}>
      <Carousel
        ref={carousel}
        items={slides}
        keyExtractor={({ CommessageId }) => CommessageId}
        renderItem={({ item: motto, index }) =>
          renderMotto?.(motto, index) ?? <MottoCard motto={motto} height={(width - 24) / 3.3} style={styles.card} />
        }
        pageWidth={width}
        isLooping
        autoPlayMs={isPaused ? undefined : autoPlayMs}
        onSnap={snap}
        style={[{ height }, props.mottoContainerStyle]}
      />
      <MottoDots {...props} count={slides.length} activeIndex={activeIndex} />
      {showArrow && <Arrow to="left" onPress={() => carousel.current?.moveBy(-1)} />}
      {showArrow && <Arrow to="right" onPress={() => carousel.current?.moveBy(1)} />}
    </View>
  );
}

function Arrow({ to, onPress }: { to: 'left' | 'right'; onPress: () => void }) {
  const { Colors } = useTheme();
  return (
    <Touchable
      aria-label={t(to === 'left' ? 'button_previous' : 'button_next')}
      eventName={`motto_${to}`}
      activeOpacity={0.9}
      onPress={onPress}
      style={[styles.side, { [to]: 12 }]}
    >
      <View style={[styles.arrow, { borderColor: Colors.GrayBackground }]}>
        <Icon outline={to === 'left' ? 'chevron-left' : 'chevron-right'} size={16} color="PrimaryColor" />
      </View>
    </Touchable>
  );
}

export const createCurrentUserMottoList = connectSlice(MottoList, ['mottos']);

const styles = StyleSheet.create({
  placeholder: { width: 'auto', marginTop: 6, marginHorizontal: 20 },
  card: { marginHorizontal: 16 },
  side: { position: 'absolute', top: 0, bottom: -4, width: 50, alignItems: 'center', justifyContent: 'flex-end' },
  arrow: {
    width: 30,
    height: 30,
    borderWidth: 1,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFF',
  },
});
