import { StyleSheet } from 'react-native';
import { settings } from '#/config/settings';
import type { Evaluation, EvaluationDashboardItem, ValueInfo } from '#/data/records';
import { ServerIcon, Text } from '#/ui-kit/base';
import { plainTextOf } from '#/ui-kit/html/plainTextOf';
import { navigate } from '#/ui-kit/navigation';
import { useTenant } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { type CardColors, colorsAt, FigureCard, flatColors } from './FigureCard';
import { shareOf } from '../evaluations/shareOf';

interface Props {
  item: EvaluationDashboardItem;
  index: number;
  width: number;
}

const isPie = ({ Code }: Evaluation) => Code === settings.pieEvaluationCode;
const white = { color: '#FFFFFF' };

/** The color of a flat card depends on its evaluation, not on its position. */
function flatColorsOf(root: Evaluation): CardColors {
  const slot = isPie(root) ? 0 : root.Code === settings.secondEvaluationCode ? 1 : 2;
  return [flatColors[slot], flatColors[slot]];
}

/** Returns the part with the largest share, or null if the server sends no shares. */
function largestPart({ ChildrenEvaluation }: EvaluationDashboardItem): { name?: string; share: ValueInfo } | null {
  let largest: { name?: string; share: ValueInfo } | null = null;
  for (const child of ChildrenEvaluation ?? []) {
    const share = shareOf(child);
    if (share && (share.Value ?? -1) > (largest?.share.Value ?? -1)) largest = { name: child.Name, share };
  }
  return largest;
}

/** A main evaluation. The one with a pie chart shows its largest part. */
export function RootEvaluationCard({ item, index, width }: Props) {
  const { hasFlatFigures, namesTotalSales } = useTenant();
  const root = item.RootEvaluation;
  const part = isPie(root) && !hasFlatFigures ? largestPart(item) : null;
  const values = part ? [{ ...part.share, Icon: 'percentage' }] : root.CurrentValueInfos;
  const open = () =>
    isPie(root)
      ? navigate('EvoPieDashboard', { evaluationDashboard: item })
      : navigate('EvoTrend', { evaluationName: root.Name, evaluationUId: root.EvaluationUId });
  const renderIcon = (name: string) =>
    name === 'cube' && namesTotalSales ? (
      <Text size={12} color="#FFFFFF">
        {' '}
        Toplam Satış
      </Text>
    ) : (
      <ServerIcon name={name} size={12} color="#FFFFFF" />
    );
  return (
    <FigureCard
      name={root.Name}
      colors={hasFlatFigures ? flatColorsOf(root) : colorsAt(index, false)}
      width={width}
      onPress={open}
      footer={
        <Text size="SmallSize" color="#FFFFFFB0" numberOfLines={1}>
          {plainTextOf(root.CurrentTransactionSummary).replaceAll('\n', ' ')}
        </Text>
      }
    >
      <ValueInfos
        valueInfos={values}
        fontSize={hasFlatFigures ? 28 : 32}
        useSeparator
        showDecimal
        showEarnedValue={false}
        textStyle={white}
        renderIcon={renderIcon}
      />
      {part && (
        <Text size="SmallSize" color="#FFFFFF" numberOfLines={1} style={styles.part}>
          {part.name}
        </Text>
      )}
    </FigureCard>
  );
}

const styles = StyleSheet.create({ part: { flexShrink: 1 } });
