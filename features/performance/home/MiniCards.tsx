/*
 * Shows evaluations as small bordered cards. A single one fills the width, and more of them scroll
 * sideways at half the width each. Without evaluations there are two placeholders during loading,
 * then a retry after a failure, or else nothing. The placeholders contain a real card, so their
 * height follows from its layout.
 */
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { plainNumber } from '#/data/core';
import type { Evaluation } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useErrorRetry } from '#/ui-kit/loadStatus';
import { useTheme } from '#/ui-kit/theme';
import { hiddenValue } from '#/ui-kit/values/valueText';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';

interface Props {
  evaluations: readonly Evaluation[] | null;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Used in the styles and in the width of a card, which must agree for two cards to fit.
 */
const side = 20;
const gap = 10;
/** Only gives the placeholder its height. */
const emptyEvaluation: Evaluation = { EvaluationUId: '' };

/** Today's values, each with the user's record in days. */
export function MiniCards({ evaluations, isLoading, containerStyle }: Props) {
  const { width } = useScreenSize();
  const retry = useErrorRetry();
  const shown = evaluations ?? [];
  const area = [styles.area, containerStyle];
  if (!shown.length && isLoading) {
    return (
      <View style={[area, styles.loading]}>
        <MiniCardPlaceholder />
        <MiniCardPlaceholder />
      </View>
    );
  }
  // Without a failure `retry` is falsy, so nothing is drawn, not even the container.
  if (!shown.length) return retry && <LoadFailure onRetry={retry} isSmall />;
  const [only] = shown;
  // The length decides. The test of `only` satisfies the type checker, for which the first element
  // may be undefined.
  if (only && shown.length === 1) {
    return (
      <View style={area}>
        <MiniCard evaluation={only} />
      </View>
    );
  }
  // Two cards and the gap fill the space between the side paddings: on a screen 390 wide, each
  // gets (390 - 40 - 10) / 2 = 170.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={containerStyle}
      contentContainerStyle={styles.strip}
    >
      {shown.map((evaluation) => (
        <View key={evaluation.EvaluationUId} style={{ width: (width - 2 * side - gap) / 2 }}>
          <MiniCard evaluation={evaluation} />
        </View>
      ))}
    </ScrollView>
  );
}

/** A placeholder as high as a card, whose text needs two lines on narrow phones. */
function MiniCardPlaceholder() {
  // The transparent card holds the height open, and the skeleton is stretched over it.
  // `aria-hidden` keeps screen readers from announcing the empty card's 0 and dash.
  return (
    <View style={styles.half}>
      <View aria-hidden style={styles.unseen}>
        <MiniCard evaluation={emptyEvaluation} />
      </View>
      <Skeleton height="100%" radius={12} style={StyleSheet.absoluteFill} />
    </View>
  );
}

function MiniCard({ evaluation }: { evaluation: Evaluation }) {
  const { Colors } = useTheme();
  const { Name, CurrentValueInfos, PreviousValueInfos } = evaluation;
  // Only the first value of each list is shown. The previous value is the record here, a number of
  // days.
  const [current, record] = [CurrentValueInfos?.[0], PreviousValueInfos?.[0]];
  // Picks the icon by a part of the name in any case. An evaluation without a name gets the clock.
  const isSgs = !!Name?.toLowerCase().includes('sgs');
  // A missing current value is shown as 0, but a missing record or one of 0 as a dash. Hidden
  // values are replaced before either rule applies. `accessible` makes screen readers treat the
  // card as one element.
  return (
    <View
      accessible
      style={[styles.card, { borderColor: `${Colors.SoftGray}5A`, backgroundColor: Colors.DefaultBackground }]}
    >
      <Text size={28} weight="600">
        {current?.IsHidden ? hiddenValue : plainNumber(current?.Value ?? 0)}
      </Text>
      <View style={styles.row}>
        <Icon name={isSgs ? 'bolt' : 'clock'} size={18} color="PrimaryColor" />
        <Text size="SmallSize" numberOfLines={1} style={styles.name}>
          {Name}
        </Text>
      </View>
      <View style={[styles.line, { backgroundColor: `${Colors.SoftGray}5A` }]} />
      <View style={styles.row}>
        <Text size="SmallSize" color="SecondaryTextColor" style={styles.name}>
          Rekor Gün Sayısı
        </Text>
        <Text size="SmallSize" weight="700">
          {record?.IsHidden ? hiddenValue : record?.Value || '-'}
        </Text>
      </View>
    </View>
  );
}

/**
 * The slice calls the list `evaluationHistory`, so it is mapped to the prop's name.
 */
export const createMiniCards = connectSlice(MiniCards, { evaluations: 'evaluationHistory' });

const styles = StyleSheet.create({
  area: { paddingHorizontal: side },
  loading: { flexDirection: 'row', gap },
  half: { flex: 1 },
  unseen: { opacity: 0 },
  strip: { paddingHorizontal: side, gap },
  // As high as the card beside it, whose text may need two lines.
  card: { flexGrow: 1, padding: 12, gap: 6, borderWidth: 1, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1 },
  line: { height: 1 },
});
