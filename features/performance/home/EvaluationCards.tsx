import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { EvaluationDashboardItem } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { GrowthArrow } from '../evaluations/GrowthArrow';
import { twoDecimals } from '../figures';

interface Props {
  evaluationDashboard: readonly EvaluationDashboardItem[] | null;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Somebody's evaluations with those of the period before; each leads to its parts. */
export function EvaluationCards({ evaluationDashboard, containerStyle }: Props) {
  const { width } = useScreenSize();
  const items = evaluationDashboard ?? [];
  const cardStyle = items.length === 1 ? { width: width - 55 } : { minWidth: 150 };
  return (
    <View style={containerStyle}>
      <Text size="HeaderSize" weight="700" color="PrimaryDarkColor" role="heading" style={styles.title}>
        Değerlendirmeler
      </Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {items.map((item) => (
          <EvaluationCard key={item.id ?? item.RootEvaluation.EvaluationUId} item={item} style={cardStyle} />
        ))}
      </ScrollView>
    </View>
  );
}

function EvaluationCard({ item, style }: { item: EvaluationDashboardItem; style: ViewStyle }) {
  const { Colors, Elevation } = useTheme();
  const root = item.RootEvaluation;
  return (
    <Touchable
      label={`evaluation_${root.EvaluationUId}`}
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
          renderValue={(text) => (
            <Text size={40} weight="700" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.5}>
              {twoDecimals(text)}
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

export const createEvaluationCards = connectSlice(
  EvaluationCards,
  ({ evaluationDashboard }: { evaluationDashboard: EvaluationDashboardItem[] | null }) => ({ evaluationDashboard }),
);

const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingBottom: 8 },
  strip: { paddingHorizontal: 16, paddingBottom: 8, gap: 12 },
  card: { height: 200, padding: 16, borderRadius: 16, gap: 6 },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  line: { height: 1 },
});
