import { ScrollView, StyleSheet, View } from 'react-native';
import type { Evaluation, EvaluationDashboardItem, ValueInfo } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { valueText } from '#/ui-kit/values/valueText';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { EvaluationScreen, useEvaluation } from './EvaluationScreen';
import { GrowthArrow } from './GrowthArrow';

/** An evaluation and its parts. */
export class EvaluationDetail extends EvaluationScreen<'EvaluationDetail'> {
  override renderContent() {
    return <Cards given={this.props.route.params?.item} />;
  }
}

function Cards({ given }: { given: EvaluationDashboardItem | undefined }) {
  const item = useEvaluation(given);
  if (!item) return <EmptyState svg={<EmptyPicture />} title={null} description={t('performance_empty')} />;
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <RootCard evaluation={item.RootEvaluation} />
      <View style={styles.grid}>
        {item.ChildrenEvaluation?.map((child) => (
          <ChildCard key={child.EvaluationUId} evaluation={child} />
        ))}
      </View>
    </ScrollView>
  );
}

/** Shows the server's explanation of a value. */
function showSummary({ Name, CurrentTransactionSummary }: Evaluation): void {
  const content = (
    <ScrollView contentContainerStyle={styles.summary}>
      <HtmlView html={CurrentTransactionSummary ?? ''} />
    </ScrollView>
  );
  const buttons = { positiveButton: { text: t('dialog_okay') } };
  show({ title: Name, content, icon: 'info', buttons });
}

const figureText = (info: ValueInfo) => valueText(info, { showEarnedValue: false, hasTwoDecimals: true });

function Current({ evaluation, size }: { evaluation: Evaluation; size: number }) {
  return (
    <ValueInfos
      valueInfos={evaluation.CurrentValueInfos}
      showEarnedValue={false}
      hasTwoDecimals
      itemStyle={styles.values}
      renderValue={(text) => (
        <Text
          size={size}
          weight="700"
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.6}
          style={styles.values}
        >
          {text}
        </Text>
      )}
    />
  );
}

function RootCard({ evaluation }: { evaluation: Evaluation }) {
  const { Colors } = useTheme();
  const previous = evaluation.PreviousValueInfos ?? [];
  return (
    <Touchable
      onPress={() => showSummary(evaluation)}
      style={[styles.card, styles.root, { borderColor: Colors.LightGray, backgroundColor: Colors.DefaultBackground }]}
    >
      <View style={[styles.ring, { borderColor: `${Colors.PrimaryColor}1A` }]} />
      <View style={styles.row}>
        <Text weight="600" style={styles.grow}>
          {evaluation.Name}
        </Text>
        <Icon outline="arrow-right" size={20} />
      </View>
      <Current evaluation={evaluation} size={32} />
      <Text size="SmallSize" color="SecondaryTextColor">
        Önceki Dönem
      </Text>
      <Text size="SmallSize">{previous.length ? previous.map(figureText).join(' ') : '-'}</Text>
    </Touchable>
  );
}

function ChildCard({ evaluation }: { evaluation: Evaluation }) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const [first, ...others] = (evaluation.Name ?? '').split(' ');
  const previous = evaluation.PreviousValueInfos ?? [];
  return (
    <Touchable
      onPress={() => showSummary(evaluation)}
      style={[
        styles.card,
        styles.child,
        { minHeight: width * 0.42 },
        { borderColor: Colors.LightGray, backgroundColor: Colors.DefaultBackground },
      ]}
    >
      <View>
        <Text weight="600" numberOfLines={1}>
          {first}
        </Text>
        <Text weight="600" numberOfLines={1}>
          {others.join(' ')}
        </Text>
      </View>
      <View style={styles.row}>
        <View style={styles.values}>
          <Current evaluation={evaluation} size={18} />
        </View>
        <GrowthArrow rate={evaluation.GrowingRate} />
      </View>
      <Text size="SmallSize" color="SecondaryTextColor">
        {previous.length ? previous.map((info) => `Önceki Dönem ${figureText(info)}`).join(' ') : 'Önceki Dönem -'}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, gap: 16 },
  summary: { paddingHorizontal: 20, paddingBottom: 12 },
  card: { borderWidth: 1, borderRadius: 16, padding: 16, overflow: 'hidden' },
  root: { minHeight: 150, gap: 6 },
  ring: { position: 'absolute', top: -50, right: -50, width: 140, height: 140, borderRadius: 70, borderWidth: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grow: { flex: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 16 },
  // Square, unless the text needs more height.
  child: { width: '47%', justifyContent: 'space-between', gap: 6 },
  values: { flexShrink: 1 },
});
