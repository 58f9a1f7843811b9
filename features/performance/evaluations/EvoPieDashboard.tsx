import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { rounded } from '#/data/core';
import type { EvaluationDashboardItem, ValueInfo } from '#/data/records';
import { Text, Touchable } from '#/ui-kit/base';
import { Path, Svg } from '#/ui-kit/base/svg';
import { decimalText, t } from '#/ui-kit/texts';
import { hiddenValue } from '#/ui-kit/values/valueText';
import { arcPath, pointOnCircle } from '#/ui-kit/widgets/arcPath';
import { EvaluationScreen, useEvaluation } from './EvaluationScreen';
import { type Part, partsOf, slicesOf } from './slices';

/** A ring chart with the parts of an evaluation. */
export class EvoPieDashboard extends EvaluationScreen<'EvoPieDashboard'> {
  override onOpen() {
    const title = this.props.route.params?.evaluationDashboard?.RootEvaluation?.Name;
    this.props.navigation.setOptions({ title: title ?? t('navigation_detail') });
  }

  override renderContent() {
    return <Parts given={this.props.route.params?.evaluationDashboard} />;
  }
}

function Parts({ given }: { given: EvaluationDashboardItem | undefined }) {
  const item = useEvaluation(given);
  const parts = partsOf(item?.ChildrenEvaluation);
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Ring total={item?.RootEvaluation.CurrentValueInfos?.[0]} parts={parts} />
      <View style={styles.legend}>
        {parts.map(({ id, name, color, ...part }) => (
          <View key={id} style={styles.entry}>
            <View style={[styles.bar, { backgroundColor: color }]} />
            <View style={styles.words}>
              <Text weight="700">{name}</Text>
              <Text>{`• ${shareText(part)}`}</Text>
            </View>
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const shareText = ({ share, isHidden }: Pick<Part, 'share' | 'isHidden'>) =>
  isHidden ? hiddenValue : `%${decimalText(share)}`;

const size = 180;
const thickness = (size / 2) * 0.15;
/** How much thinner a slice is if it isn't chosen. */
const indent = (size / 2) * 0.05;
const gap = 6;
const hiddenFromScreenReaders = { role: 'none', 'aria-hidden': true, accessible: false } as const;

/** Returns squares that together cover a slice. */
function pressAreas(start: number, sweep: number) {
  const radius = size / 2 - thickness / 2;
  const length = (sweep / 180) * Math.PI * radius;
  const side = Math.min(48, Math.max(24, length));
  const count = Math.ceil(length / side);
  return Array.from({ length: count }, (_, i) => {
    const { x, y } = pointOnCircle(size / 2, radius, start + (sweep * (i + 0.5)) / count);
    return { left: x - side / 2, top: y - side / 2, width: side, height: side };
  });
}

function Ring({ total, parts }: { total: ValueInfo | undefined; parts: readonly Part[] }) {
  const [chosen, setChosen] = useState<number | null>(null);
  const slices = slicesOf(parts);
  const whole = slices.reduce((sum, { share }) => sum + share, 0);
  const unit = total && !['0', '7'].includes(String(total.Id)) ? (total.Abbreviation ?? '') : '';
  const totalText = total?.IsHidden ? hiddenValue : `${unit}${rounded(total?.Value ?? 0)}`;
  const selected = chosen === null ? undefined : slices[chosen];

  const arcs = slices.map((slice, index) => {
    const { share } = slice;
    const before = slices.slice(0, index).reduce((sum, slice) => sum + slice.share, 0);
    const sweep = Math.max(1, (share / whole) * 360 - (slices.length > 1 ? gap * 2 : 0));
    return { ...slice, sweep, start: (before / whole) * 360 + gap, isChosen: index === chosen };
  });
  return (
    <View style={styles.ring}>
      <Svg width={size} height={size}>
        {arcs.map(({ color, start, sweep, isChosen }) => {
          const width = isChosen ? thickness : thickness - indent;
          const radius = size / 2 - thickness + width / 2;
          const path = arcPath(size / 2, radius, start, sweep);
          return <Path key={start} d={path} stroke={color} strokeWidth={width} strokeLinecap="round" fill="none" />;
        })}
      </Svg>
      {/* Not on the paths themselves: keyboards and screen readers don't reach those. */}
      {arcs.map(({ start, sweep, isChosen, ...slice }, index) =>
        pressAreas(start, sweep).map((place, part) => (
          <Touchable
            key={`${start} ${part}`}
            {...(part === 0
              ? { role: 'checkbox', 'aria-label': slice.name, labelSuffix: shareText(slice), 'aria-checked': isChosen }
              : hiddenFromScreenReaders)}
            onPress={() => setChosen(isChosen ? null : index)}
            style={[styles.slice, place]}
          />
        )),
      )}
      <View style={styles.middle} pointerEvents="none">
        <Text size={24} weight="700" numberOfLines={1} adjustsFontSizeToFit>
          {selected ? shareText({ ...selected, share: rounded(selected.share) }) : totalText}
          {!selected && <Text size="SmallSize"> Adet</Text>}
        </Text>
        <Text size="SmallSize" color="SecondaryTextColor">
          {selected ? 'Toplam Başarım' : 'Toplam Satış'}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { padding: 16, gap: 24, alignItems: 'center' },
  ring: { width: size, height: size },
  slice: { position: 'absolute' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: 24 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, alignSelf: 'stretch' },
  entry: { width: '50%', flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 8 },
  bar: { width: 6, height: 30, borderRadius: 3 },
  words: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
});
