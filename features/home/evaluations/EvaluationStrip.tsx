import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { byOrdinal } from '#/data/core';
import type { EvaluationDashboardItem, PerformanceEvaluation } from '#/data/records';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Icon, ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import type { HomeState } from '../homeSlices';
import { openParts, Trend } from './EvaluationParts';

interface Props {
  evaluations?: readonly PerformanceEvaluation[] | null;
  isLoading?: boolean;
}

/** The space beside and between the cards. With it, a third card begins exactly at the edge of the screen. */
const gap = 16;

/** The evaluations of this period as cards. */
function Strip({ evaluations, isLoading }: Props) {
  const { width } = useScreenSize();
  const { hasShortFigures } = useTenant();
  const retry = useErrorRetry();
  const height = (hasShortFigures ? 120 : 150) * useFontScale();
  const cards = useMemo(() => sortedItems(evaluations ?? []), [evaluations]);
  if (cards.length === 0) {
    if (isLoading) return <Skeleton height={height - 10} radius={12} style={styles.placeholder} />;
    return retry && <LoadFailure onRetry={retry} isSmall />;
  }
  const cardWidth = cards.length === 1 ? width - 42 : (width - 3 * gap) / 2;
  return (
    <ScrollView
      horizontal
      scrollEnabled={cards.length > 2}
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, { height }]}
      contentContainerStyle={styles.cards}
    >
      {cards.map((card) => (
        <EvaluationCard key={`mcli_${card.RootEvaluation.EvaluationUId}`} card={card} width={cardWidth} />
      ))}
    </ScrollView>
  );
}

/** From this width on, a card has room for the previous value beside its title. */
const wideCardWidth = 165;

function EvaluationCard({ card, width }: { card: EvaluationDashboardItem; width: number }) {
  const { Colors, Elevation, Text: Sizes } = useTheme();
  const { hasShortFigures } = useTenant();
  const { Name, Icon: icon, GrowingRate, CurrentValueInfos, PreviousValueInfos } = card.RootEvaluation;
  const hasParts = !!card.ChildrenEvaluation?.length;
  return (
    <Touchable
      role={hasParts ? 'button' : 'none'}
      disabled={!hasParts}
      onPress={() => openParts(card)}
      style={[styles.card, Elevation.Level2, { width, backgroundColor: Colors.DefaultBackground }]}
    >
      <View style={styles.row}>
        <ValueInfos
          valueInfos={CurrentValueInfos}
          useSeparator
          showDecimal
          containerStyle={styles.figure}
          renderValue={(text) => (
            <Text size={text.length > 6 ? 16 : Sizes.HeaderHugeSize} weight="700" numberOfLines={1}>
              {text}
            </Text>
          )}
        />
        <Trend rate={GrowingRate} size={20} />
      </View>
      <View style={[styles.row, styles.name]}>
        {!!icon && (
          <View style={styles.icon}>
            <ServerIcon name={icon} size={14} color="#9AA4B2" />
          </View>
        )}
        <Text size="SmallSize" numberOfLines={2} style={styles.figure}>
          {Name}
        </Text>
        {hasParts && <Icon outline="arrow-right" size={16} color="#9AA4B2" />}
      </View>
      {!hasShortFigures && (
        <View
          style={[
            width < wideCardWidth ? styles.lines : styles.row,
            styles.former,
            { borderTopColor: Colors.GrayBackground },
          ]}
        >
          <Text size="MinSize" color="SecondaryTextColor">
            Önceki Dönem:
          </Text>
          <ValueInfos valueInfos={PreviousValueInfos} useSeparator showDecimal isNullable={false} fontSize={8} />
        </View>
      )}
    </Touchable>
  );
}

/** Some tenants' servers return evaluations together with their parts, others without. */
function sortedItems(evaluations: readonly PerformanceEvaluation[]): EvaluationDashboardItem[] {
  const items = evaluations.map((evaluation) =>
    evaluation.RootEvaluation ? evaluation : { RootEvaluation: evaluation },
  );
  return items.sort((a, b) => byOrdinal(a.RootEvaluation, b.RootEvaluation));
}

export const EvaluationStrip = connectSlice(Strip, ['evaluations'])<HomeState>('currentInfo');

const styles = StyleSheet.create({
  placeholder: { marginHorizontal: 16, marginVertical: 5, width: 'auto' },
  strip: { flexGrow: 0 },
  cards: { gap, paddingHorizontal: gap, paddingVertical: 5 },
  card: { borderRadius: 12, padding: 12, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  lines: { alignItems: 'flex-start' },
  figure: { flex: 1 },
  name: { flex: 1 },
  // Keeps the text in place while the icon font is loading.
  icon: { minWidth: 14 },
  former: { borderTopWidth: 1, paddingTop: 6 },
});
