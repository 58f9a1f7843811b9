import { ScrollView, StyleSheet, View } from 'react-native';
import { byOrdinal } from '#/data/core';
import type { Evaluation, EvaluationDashboardItem } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, ServerIcon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog, showSheet } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { partFigure } from './partFigures';

/** Shows whether a value has risen or fallen since the previous period. */
export function Trend({ rate, size }: { rate: number | null | undefined; size: number }) {
  if (!rate) return null;
  return rate > 0 ? (
    <Icon outline="trending-up" size={size} color="ActiveGreen" />
  ) : (
    <Icon outline="trending-down" size={size} color="ErrorColor" />
  );
}

/** Opens a dialog with the parts of an evaluation. */
export function openParts(item: EvaluationDashboardItem): void {
  showSheet(item.RootEvaluation.Name, <EvaluationParts {...item} />, 'Popup');
}

function EvaluationParts({ RootEvaluation: root, ChildrenEvaluation }: EvaluationDashboardItem) {
  const { height } = useScreenSize();
  const parts = [...(ChildrenEvaluation ?? [])].sort(byOrdinal);
  return (
    <View style={styles.content}>
      <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={12} onPress={closeDialog} style={styles.close}>
        <Icon outline="close" size={22} />
      </Touchable>
      <Text size="HeaderSize" weight="700" align="center" style={styles.title}>
        {root.Name}
      </Text>
      <ScrollView style={{ maxHeight: height * 0.6 }}>
        {!!root.CurrentTransactionSummary && (
          <HtmlView html={root.CurrentTransactionSummary} size="SmallSize" gap={0} />
        )}
        <View style={styles.row}>
          <Text size="SmallSize" color="SecondaryTextColor" style={styles.name}>
            Hizmet Adı
          </Text>
          <Text size="SmallSize" color="SecondaryTextColor">
            Puan
          </Text>
        </View>
        {parts.map((part) => (
          <Part key={`mcli_${part.EvaluationUId}`} part={part} />
        ))}
      </ScrollView>
    </View>
  );
}

function Part({ part }: { part: Evaluation }) {
  const { Colors } = useTheme();
  const { Name, Icon: icon, GrowingRate, CurrentValueInfos, PreviousValueInfos } = part;
  const former = PreviousValueInfos?.[0]?.Abbreviation === 'Oran' ? 'Önceki Oranın: ' : 'Önceki Puanın: ';
  return (
    <View style={styles.row}>
      <View style={[styles.bubble, { backgroundColor: `${Colors.PrimaryColor}1A` }]}>
        <ServerIcon name={icon} size={16} color="PrimaryColor" />
      </View>
      <View style={styles.name}>
        <Text weight="600">{Name}</Text>
        <Text size="SmallSize" color="SecondaryTextColor">{`${former}${partFigure(PreviousValueInfos)}`}</Text>
      </View>
      <View style={[styles.figure, { backgroundColor: Colors.LightGray }]}>
        <Trend rate={GrowingRate} size={14} />
        <Text weight="700">{partFigure(CurrentValueInfos)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'stretch', paddingHorizontal: 12, paddingBottom: 12, gap: 12 },
  close: { position: 'absolute', top: 0, right: 12, zIndex: 1 },
  title: { paddingHorizontal: 32 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  bubble: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1 },
  figure: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
  },
});
