/*
 * Shows evaluations as cards in a horizontal strip under a title. The outer component chooses
 * between cards, placeholder, failure and nothing at all, and decides how wide the cards may be.
 * Each card then draws one root evaluation and opens the detail screen with its whole item. Null
 * and an empty list are treated alike.
 */
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { EvaluationDashboardItem } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Skeleton, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { GrowthArrow } from '../evaluations/GrowthArrow';

interface Props {
  evaluationDashboard: readonly EvaluationDashboardItem[] | null;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Evaluations with their current and previous values. A press shows the parts. */
export function EvaluationCards({ evaluationDashboard, isLoading, containerStyle }: Props) {
  const { width } = useScreenSize();
  const retry = useErrorRetry();
  const items = evaluationDashboard ?? [];
  // Drops the title as well when there is nothing to show, to wait for or to retry. Past this line
  // an empty list means loading or failed, which the branches below rely on.
  if (!items.length && !isLoading && !retry) return null;
  const widest = width - 55;
  // A single card gets the full width, such as 335 on a screen 390 wide. Several cards follow
  // their content from 150 up to that same limit, so a long name can't make one wider than the
  // screen.
  const cardStyle = items.length === 1 ? { width: widest } : { minWidth: 150, maxWidth: widest };
  // The cards are tested first, so a reload or a failure doesn't replace those already shown.
  return (
    <View style={containerStyle}>
      <Text size="HeaderSize" weight="600" color="PrimaryDarkColor" role="heading" style={styles.title}>
        Değerlendirmeler
      </Text>
      {items.length ? (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
          {items.map((item) => (
            <EvaluationCard key={item.id ?? item.RootEvaluation.EvaluationUId} item={item} style={cardStyle} />
          ))}
        </ScrollView>
      ) : isLoading ? (
        <Skeleton height={cardHeight} radius={16} style={styles.placeholder} />
      ) : (
        retry && <LoadFailure onRetry={retry} isSmall />
      )}
    </View>
  );
}

/**
 * The current value is drawn at 40 and shrinks to fit its line, down to half of that, 20, before
 * it is cut off. The separator appends two digits for opacity to `SoftGray`, so that color must be
 * a six-digit hex value.
 */
function EvaluationCard({ item, style }: { item: EvaluationDashboardItem; style: ViewStyle }) {
  const { Colors, Elevation } = useTheme();
  const root = item.RootEvaluation;
  return (
    <Touchable
      onPress={() => navigate('EvaluationDetail', { item })}
      style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }, style]}
    >
      <Text weight="700" numberOfLines={1}>
        {root.Name}
      </Text>
      <View style={styles.value}>
        <ValueInfos
          valueInfos={root.CurrentValueInfos}
          showEarnedValue={false}
          hasTwoDecimals
          renderValue={(text) => (
            <Text size={40} weight="700" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.5}>
              {text}
            </Text>
          )}
        />
        <GrowthArrow rate={root.GrowingRate} />
      </View>
      <View style={[styles.line, { backgroundColor: `${Colors.SoftGray}5A` }]} />
      <Text size="SmallSize" color="SecondaryTextColor">
        Önceki Dönem
      </Text>
      {root.PreviousValueInfos?.length ? (
        <ValueInfos valueInfos={root.PreviousValueInfos} fontSize={10} showEarnedValue={false} />
      ) : (
        <Text size="SmallSize">-</Text>
      )}
    </Touchable>
  );
}

/**
 * The field of the slice and the prop share one name, so a plain list is enough here.
 */
export const createEvaluationCards = connectSlice(EvaluationCards, ['evaluationDashboard']);

/**
 * Shared by the card and its placeholder, so the block hardly moves when the data arrive. It must
 * stay above the styles, which read it while the module loads. The components above read it later,
 * when they render.
 */
const cardHeight = 200;

const styles = StyleSheet.create({
  title: { paddingHorizontal: 20, paddingBottom: 8 },
  // Leaves room for the shadows, which the list would cut off.
  strip: { paddingHorizontal: 20, paddingTop: 2, paddingBottom: 8, gap: 12 },
  placeholder: { width: 'auto', marginHorizontal: 20, marginBottom: 8 },
  card: { height: cardHeight, padding: 16, borderRadius: 16, gap: 6 },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { height: 1 },
});
