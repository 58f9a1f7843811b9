import { HeaderHeightContext } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Chapter } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { Button, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useLatest } from '#/ui-kit/useLatest';
import { useTimer } from '#/ui-kit/useTimer';
import { Carousel, type CarouselHandle } from '#/ui-kit/widgets/Carousel';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { ArrowShape } from './ArrowShape';
import { ChapterCard } from './ChapterCard';
import { showChapterPrizes } from './chapterPrizes';

export interface IJourneyListProps {
  chapters: readonly Chapter[] | null;
  /** The first chapter that is still to be played. */
  activeChapter: Chapter | null;
  isLoading?: boolean;
  hasNotch?: boolean;
  /** Called when a chapter comes to the middle. */
  onSnapToItem?: (chapter: Chapter) => void;
  /** Shown below the start button. */
  children?: ReactNode;
}

const pressMs = 300;

const openChapter = (chapter: Chapter | undefined) => chapter && navigate('Journey', { storyInfo: chapter });

/** A carousel of chapters, with the name of the middle one and a button that opens it. */
export function JourneyList({
  chapters,
  activeChapter,
  isLoading,
  hasNotch,
  onSnapToItem,
  children,
}: IJourneyListProps) {
  const { Colors, Text: Sizes } = useTheme();
  const { journeyStart } = useTenant();
  const { width, height } = useScreenSize();
  const isShortScreen = useIsShortScreen();
  const retry = useErrorRetry();
  // The header is transparent, but its title must stay free.
  const headerHeight = use(HeaderHeightContext) ?? 0;
  useLanguage();
  const items = chapters ?? none;

  const names = useRef<CarouselHandle>(null);
  const cards = useRef<CarouselHandle>(null);
  const [chosenIndex, setChosenIndex] = useState(0);
  const shown = Math.min(chosenIndex, Math.max(0, items.length - 1));
  const firstWaiting = useFirstWaiting(items);
  useCounter(shown, items.length);

  const latestOnSnap = useLatest(onSnapToItem);
  const chapter = items[shown];
  useEffect(() => {
    if (chapter) latestOnSnap.current?.(chapter);
  }, [chapter, latestOnSnap]);

  const snap = (index: number) => {
    setChosenIndex(index);
    names.current?.scrollTo(index, false);
  };
  const turn = (by: number) => {
    const next = shown + by;
    if (next < 0 || next >= items.length) return;
    setChosenIndex(next);
    cards.current?.scrollTo(next);
  };

  const showPrizes = () => {
    if (firstWaiting < shown && activeChapter) showChapterPrizes(activeChapter);
  };
  const press = useTimer();
  const latestPress = useLatest((index: number) => (firstWaiting >= index ? openChapter(items[index]) : showPrizes()));

  const isFirstLoad = isLoading && !chapters;
  const strip = [styles.strip, { minHeight: children ? 100 : 120 }];
  const cardHeight = height * (children ? 0.6 : 0.65);
  const arrows = items.length > 0 && (
    <>
      <Arrow isEnabled={shown > 0} onPress={() => turn(-1)} />
      <Arrow eventName="journey_next" isEnabled={shown < items.length - 1} isReversed onPress={() => turn(1)} />
    </>
  );
  return (
    <View
      style={[
        styles.screen,
        { backgroundColor: Colors.DefaultPageBackground, paddingTop: Math.max(hasNotch ? 75 : 55, headerHeight) },
      ]}
    >
      <ScrollView
        scrollEnabled={isShortScreen}
        contentContainerStyle={[styles.content, !isShortScreen && styles.whole]}
      >
        {retry && !items.length && <LoadFailure onRetry={retry} />}
        {isFirstLoad ? (
          <ChapterPlaceholder strip={strip} height={cardHeight} />
        ) : (
          <>
            <Carousel
              ref={names}
              items={items}
              keyExtractor={({ ChapterId }) => ChapterId}
              renderItem={({ item: { Name, Description } }) => (
                <View style={styles.name}>
                  <Text size={Sizes.HeaderSize + 8} weight="700" align="center" numberOfLines={1}>
                    {Name}
                  </Text>
                  <Text align="center" numberOfLines={2}>
                    {Description}
                  </Text>
                </View>
              )}
              pageWidth={width}
              firstIndex={chosenIndex}
              scrollEnabled={false}
              style={strip}
            />
            <View style={[styles.cards, { height: cardHeight }]}>
              <Carousel
                ref={cards}
                items={items}
                keyExtractor={({ ChapterId }) => ChapterId}
                renderItem={({ item, index, offset }) => (
                  <ChapterCard
                    chapter={item}
                    offset={offset}
                    isFirst={index === 0}
                    isLocked={index > firstWaiting}
                    onPress={() => press.start(() => latestPress.current(index), pressMs)}
                    onPressLock={showPrizes}
                  />
                )}
                pageWidth={width * 0.65}
                width={width}
                firstIndex={chosenIndex}
                onSnap={snap}
                style={styles.cardStrip}
              />
            </View>
          </>
        )}
        <Button
          text={journeyStart ? undefined : 'quiz_journey_start_button'}
          title={journeyStart ?? undefined}
          eventName="startJourney"
          color={Colors.MainToolbarStart || Colors.PrimaryColor}
          disabled={!chapter}
          onPress={() => openChapter(chapter)}
          style={styles.start}
        />
        {children}
        {isShortScreen && arrows}
      </ScrollView>
      {!isShortScreen && arrows}
    </View>
  );
}

function ChapterPlaceholder({ strip, height }: { strip: StyleProp<ViewStyle>; height: number }) {
  return (
    <>
      <View style={[strip, styles.name, styles.coming]}>
        <Skeleton width="60%" height={28} />
        <Skeleton width="80%" />
      </View>
      <View style={[styles.cards, { height }]}>
        <Skeleton width="65%" radius={12} style={styles.comingCard} />
      </View>
    </>
  );
}

const none: readonly Chapter[] = [];

/**
 * Returns the index of the first unfinished chapter, as it was when the screen opened. All later ones stay locked, even
 * after the user has played that chapter. If none is left, all are open.
 */
function useFirstWaiting(chapters: readonly Chapter[]): number {
  const waiting = chapters.findIndex(({ Status }) => Status === 'WTG');
  const [first, setFirst] = useState(waiting);
  if (first < 0 && waiting >= 0) setFirst(waiting);
  return waiting < 0 ? chapters.length : first;
}

/** Shows the number of the middle chapter in the header. */
function useCounter(shown: number, count: number) {
  const navigation = useNavigation();
  useLayoutEffect(() => {
    const headerRight = count ? () => <Counter number={shown + 1} count={count} /> : undefined;
    navigation.setOptions({ title: t('navigation_journey'), headerRight });
  }, [navigation, shown, count]);
}

function Counter({ number, count }: { number: number; count: number }) {
  return (
    <View style={styles.counter}>
      <Text weight="700">{`${t('quiz_journey_episode')} ${String(number).padStart(2, '0')}`}</Text>
      <Text size="SmallSize">{`/${count}`}</Text>
    </View>
  );
}

interface ArrowProps {
  eventName?: string;
  isEnabled: boolean;
  isReversed?: boolean;
  onPress: () => void;
}

function Arrow({ eventName, isEnabled, isReversed, onPress }: ArrowProps) {
  return (
    <Touchable
      eventName={eventName}
      aria-label={t(isReversed ? 'button_next' : 'button_previous')}
      disabled={!isEnabled}
      onPress={onPress}
      style={[styles.arrow, isReversed ? styles.right : styles.left, !isEnabled && styles.off]}
    >
      <ArrowShape isReversed={isReversed} />
    </Touchable>
  );
}

export const createCurrentUserJournies = connectSlice(JourneyList, ['chapters', 'activeChapter']);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingBottom: 16 },
  whole: { flex: 1 },
  strip: { flexGrow: 0, flexShrink: 0 },
  name: { gap: 12, paddingHorizontal: 48 },
  // On short screens, the cards shrink to make room for the buttons.
  cards: { flexShrink: 1, minHeight: 0 },
  cardStrip: { flex: 1 },
  coming: { alignItems: 'center', paddingTop: 6 },
  comingCard: { flex: 1, height: 'auto', alignSelf: 'center', marginTop: 12, marginBottom: 24 },
  start: { width: '90%', alignSelf: 'center' },
  counter: { flexDirection: 'row', alignItems: 'baseline', gap: 2, marginRight: 16 },
  arrow: { position: 'absolute', top: '30%', height: 189 },
  left: { left: 0 },
  right: { right: 0 },
  off: { opacity: 0.4 },
});
