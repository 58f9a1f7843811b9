import { useRef } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { t, useLanguage, wordsFor } from '#/ui-kit/texts';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { useBackToClose } from '#/ui-kit/widgets/useBackToClose';
import { Carousel, type CarouselHandle, type PageOffset } from '#/ui-kit/widgets/Carousel';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { filterAtFirst, type Place, start, type SummaryType } from '../Place';
import { setPlace } from '../transactionStore';
import { type Block, type Card, rowCards, summaryCards, type Totals } from './cards';

interface Props extends Totals {
  place: Place;
  /** True for managers who earn from their team's sales. */
  earnsFromTeam: boolean;
  isLoading?: boolean;
  onMove: (place: Place) => void;
}

const keyOf = ({ id }: Card) => id;

// In browsers, the Tab key would otherwise focus each card on its way to the list below, and so change that list.
const notTabbable = Platform.select({ web: { tabIndex: -1 } as const, default: {} });

/** The totals of a period, with a card for each type. A press opens the cards of a type, or an activity's children. */
export function ActivityDetail({ place, earnsFromTeam, isLoading, onMove, ...totals }: Props) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const tenant = useTenant();
  const retry = useErrorRetry();
  const carousel = useRef<CarouselHandle>(null);
  useLanguage();

  const options = { tenant, earnsFromTeam, isOthers: !!useViewedKind() };
  const { path, summaryType, row } = place;
  const cards = path ? rowCards(summaryType, totals, options) : summaryCards(totals, options);
  const activeIndex = path
    ? Math.max(
        0,
        cards.findIndex(({ id }) => id === row),
      )
    : summaryType;

  const openType = (type: SummaryType) => {
    const first = rowCards(type, totals, options)[0];
    onMove({ summaryType: type, path: [], row: first?.id ?? null, filter: filterAtFirst(type) });
  };
  const open = (card: Card, index: number) => {
    if (!path) openType(index as SummaryType);
    else if (card.canOpen) onMove({ ...place, path: [...path, card.id], row: null });
  };
  const select = (index: number) => {
    const card = cards[index];
    if (!card) return;
    if (path) return onMove({ ...place, row: card.id });
    onMove({ ...start, summaryType: index as SummaryType, filter: filterAtFirst(index as SummaryType) });
  };
  useBackToParent(place, onMove);

  const pageWidth = width / 1.8;
  if (retry && !cards.length) return <LoadFailure onRetry={retry} isSmall />;
  return (
    <View style={styles.area}>
      {isLoading && !cards.length ? (
        <View style={styles.loading}>
          <Skeleton width={pageWidth - 12} height={cardHeight} radius={12} />
        </View>
      ) : (
        <Carousel
          // A new carousel for each level, so that it starts with the first card.
          key={path ? `${summaryType} ${path.join()}` : 'types'}
          ref={carousel}
          items={cards}
          keyExtractor={keyOf}
          pageWidth={pageWidth}
          width={width}
          firstIndex={activeIndex}
          onSnap={select}
          renderItem={({ item: card, index, offset }) => (
            <Animated.View style={[styles.screen, { opacity: fading(offset) }]}>
              <Touchable
                {...(index !== activeIndex && notTabbable)}
                eventName={`activity_detail_${index}`}
                activeOpacity={0.99}
                onPress={() => open(card, index)}
                style={[
                  styles.card,
                  { backgroundColor: Colors.DefaultBackground },
                  { borderColor: index === activeIndex ? Colors.PrimaryColor : 'transparent' },
                ]}
              >
                <TotalsCard card={card} />
              </Touchable>
            </Animated.View>
          )}
        />
      )}
      {cards.length > 1 && (
        <PageDots
          count={cards.length}
          activeIndex={activeIndex}
          color={Colors.PrimaryColor}
          onPress={(index) => carousel.current?.scrollTo(index)}
        />
      )}
    </View>
  );
}

const fading = (offset: PageOffset) => offset.interpolate({ inputRange: [-1, 0, 1], outputRange: [0.9, 1, 0.9] });

function TotalsCard({ card: { name, icon, blocks, isUnknown } }: { card: Card }) {
  const { Colors } = useTheme();
  const [count, done, mayEarn, earned] = blocks;
  const textColor = readableOn(Colors.PrimaryColor, Colors.DefaultBackground);
  return (
    <>
      <View style={styles.upper}>
        <Text weight="700" numberOfLines={1} adjustsFontSizeToFit>
          {name}
        </Text>
        <ServerIcon name={icon} size={36} color={`${Colors.PrimaryColor}55`} style={styles.icon} />
        {isUnknown ? (
          <View style={styles.unknown}>
            <AsyncValue value={null} width="60%" height={24}>
              {() => null}
            </AsyncValue>
          </View>
        ) : (
          <>
            <Figures block={count} />
            <Figures block={done} />
          </>
        )}
      </View>
      <View style={[styles.lower, { backgroundColor: Colors.PrimaryColor }]}>
        {!isUnknown && (
          <>
            <Figures block={mayEarn} textColor={textColor} />
            <Figures block={earned} textColor={textColor} />
          </>
        )}
      </View>
    </>
  );
}

function Figures({ block: { title, values }, textColor }: { block: Block; textColor?: string }) {
  const isOthers = !!useViewedKind();
  return (
    <View style={styles.block}>
      {title && (
        <>
          <Text size="SmallSize" color={textColor}>
            {t(wordsFor(title, isOthers))}
          </Text>
          <ValueInfos
            valueInfos={values}
            useSeparator
            showDecimal
            isNullable={false}
            textStyle={textColor && { color: textColor }}
            showEarnedValue={false}
          />
        </>
      )}
    </View>
  );
}

/** The back button goes up one level, and leaves the screen only from the top level. */
function useBackToParent(place: Place, onMove: (place: Place) => void) {
  const { path } = place;
  useBackToClose(path !== null, () => onMove(path?.length ? { ...place, path: path.slice(0, -1), row: null } : start));
}

export const createActivityDetailList = connectSlice(
  ActivityDetail,
  [
    'place',
    'userActivityDetails',
    'aggregatedMissions',
    'aggregatedRewards',
    'aggregatedGoods',
    'aggregatedManuelTransaction',
    'aggregatedOrderTransaction',
    'userFormsAggregated',
  ],
  ({ set }) => ({ onMove: (place: Place) => set(setPlace, place) }),
);

const cardHeight = 270;
const styles = StyleSheet.create({
  area: { gap: 12, paddingVertical: 8 },
  loading: { alignItems: 'center' },
  screen: { flex: 1, padding: 6 },
  card: { minHeight: cardHeight, borderWidth: 1, borderRadius: 12, overflow: 'hidden' },
  upper: { flex: 1, padding: 12, gap: 6 },
  lower: { minHeight: 120, padding: 12, gap: 6 },
  unknown: { flex: 1, alignItems: 'flex-end', justifyContent: 'center' },
  icon: { position: 'absolute', top: 44, left: 12 },
  block: { minHeight: 45, alignItems: 'flex-end' },
});
