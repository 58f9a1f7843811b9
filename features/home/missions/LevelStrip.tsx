/*
 * Lists the levels of all home missions as cards in a horizontal strip. `LevelStrip` selects the
 * missions and the user's id from the `currentInfo` slice, `Levels` turns them into cards or shows
 * a placeholder, failure or empty card, and `CardStrip` lays them out. `CardStrip` also tracks
 * which cards have come into view, so that each `LevelCard` asks for its rank only then.
 */
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import type { HomeState } from '../homeSlices';
import { useScreenSize } from '#/platform/screen';
import { viewedKindOf } from '#/shell/manager/viewedParty';
import { Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { useTenant } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { LevelCard } from './LevelCard';
import { levelCards } from './levelCards';
import { MissionsEmpty } from './MissionsEmpty';

interface Props {
  paramMission: Mission | null;
  /**
   * Null counts as not loaded yet, whereas an empty list counts as loaded without missions.
   */
  paramMissions: readonly Mission[] | null;
  /** The party whose rank is shown if a mission doesn't name one. */
  shownUId: string | undefined;
  isLoading?: boolean;
}

/** All levels of the tenant's home missions, side by side. */
function Levels({ paramMission, paramMissions, shownUId, isLoading }: Props) {
  const { hasLastMissionFirst } = useTenant();
  const retry = useErrorRetry();
  const cards = useMemo(
    () => levelCards({ paramMission, paramMissions }, hasLastMissionFirst),
    [paramMission, paramMissions, hasLastMissionFirst],
  );

  if (cards.length === 0) {
    // Show the placeholder only once: to users without missions it would appear on every refetch.
    const isFirstLoad = isLoading && !paramMissions;
    // During the first load the skeleton wins over an earlier failure. In a later refetch the
    // failure stays visible until the retry is gone.
    if (!isFirstLoad && retry) {
      return (
        <View style={styles.place}>
          {/* Says once what is wrong: other failed blocks only show a retry button. */}
          <Text text="dialog_error_occurred" color="SecondaryTextColor" align="center" />
          <View>
            <LoadFailure onRetry={retry} isSmall />
          </View>
        </View>
      );
    }
    return <View style={styles.place}>{isFirstLoad ? <Skeleton height={172} radius={12} /> : <MissionsEmpty />}</View>;
  }
  // Cards appear even while loading goes on, but no rank is requested before it ends. Otherwise
  // ranks would load for cards that may still move out of view.
  return <CardStrip cards={cards} shownUId={shownUId} isComplete={!isLoading} />;
}

interface CardStripProps {
  cards: ReturnType<typeof levelCards>;
  shownUId: string | undefined;
  /** False while the order of the cards can still change. */
  isComplete: boolean;
}

function CardStrip({ cards, shownUId, isComplete }: CardStripProps) {
  const { width } = useScreenSize();
  const isAlone = cards.length === 1;
  // On a screen 390 points wide, a lone card takes 350 and is centred by the padding of 20 in
  // `lone`. One of several takes 330, so after the padding of 16 and the gap of 10, 34 points of
  // the next card show that the strip scrolls.
  const cardWidth = width - (isAlone ? 40 : 60);
  // Index of the last card that is at least partly in view. Card `i` starts at `padding + i *
  // (cardWidth + gap)`. With a width of 390, an offset of 0 gives 374 / 340, rounded down to 1, so
  // two cards are reached at once. The third follows at an offset of 306. The result may exceed
  // the last index, which does no harm in the comparison below.
  const lastVisibleAt = (x: number) => Math.floor((x + width - padding) / (cardWidth + gap));
  // The offset at which `lastVisible` last changed, not the current one. Use it only through
  // `lastVisibleAt`.
  const [scrolled, setScrolled] = useState(0);
  // Falls again when the user scrolls back. Ranks stay loaded nevertheless, because `LevelCard`
  // remembers that it was reached.
  const lastVisible = lastVisibleAt(scrolled);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const { x } = nativeEvent.contentOffset;
        // Don't render for each pixel.
        if (lastVisibleAt(x) !== lastVisible) setScrolled(x);
      }}
      style={styles.strip}
      contentContainerStyle={[styles.cards, isAlone && styles.lone]}
    >
      {cards.map(({ key, ...card }, index) => (
        <LevelCard
          key={key}
          {...card}
          width={cardWidth}
          partyUId={card.mission.Stat?.PartyUId ?? shownUId}
          isReached={isComplete && index <= lastVisible}
        />
      ))}
    </ScrollView>
  );
}

/**
 * For a team there is no fallback id, so its cards show a rank only for a party that the mission's
 * own statistics name.
 */
export const LevelStrip = connectSlice(Levels, (info: HomeState['currentInfo']) => ({
  paramMission: info.paramMission,
  paramMissions: info.paramMissions,
  shownUId: viewedKindOf(info) === 'team' ? undefined : info.user?.PartyUId,
}))<HomeState>('currentInfo');

/**
 * The gap and the padding are also part of the arithmetic in `lastVisibleAt`. Changing them only
 * in the styles would make ranks load too early or too late.
 */
const gap = 10;
const padding = 16;
const styles = StyleSheet.create({
  // As high as a `LevelCard`.
  place: { minHeight: 182, paddingHorizontal: 16, justifyContent: 'center' },
  strip: { flexGrow: 0 },
  cards: { gap, paddingHorizontal: padding, paddingVertical: 5 },
  lone: { paddingHorizontal: 20 },
});
