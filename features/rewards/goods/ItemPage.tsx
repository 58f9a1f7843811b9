import { ScrollView, StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { dateText } from '#/ui-kit/texts';
import { Reward } from '../Reward';
import { lastDayText } from './itemRules';

export interface ItemAppearance {
  boughtTitle: string;
  lastDayTitle: string;
  imageSize: number;
  /** The maximum height of the description. */
  textHeight?: number;
}

/** A purchased item: its dates, picture and description. */
export function ItemPage({
  item,
  appearance,
  showName,
}: {
  item: UserReward;
  appearance: ItemAppearance;
  showName?: boolean;
}) {
  const lastDay = lastDayText(item);
  return (
    <View style={styles.page}>
      <View style={styles.dates}>
        <Day title={appearance.boughtTitle} day={dateText(item.WinTime, 'DD.MM.YYYY')} />
        {!!lastDay && <Day title={appearance.lastDayTitle} day={lastDay} />}
      </View>
      <Reward reward={item} hideName={!showName} imageSize={appearance.imageSize} />
      <ScrollView style={[styles.description, { maxHeight: appearance.textHeight ?? 120 }]} nestedScrollEnabled>
        <HtmlView html={item.Description} textStyle={styles.centered} />
      </ScrollView>
    </View>
  );
}

function Day({ title, day }: { title: string; day: string }) {
  return (
    <View accessible style={styles.day}>
      <Text size="SmallSize" align="center">
        {title}
      </Text>
      <Text weight="700" align="center">
        {day}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingHorizontal: 8 },
  dates: { flexDirection: 'row', justifyContent: 'space-around', gap: 8 },
  day: { flexShrink: 1, gap: 2 },
  description: { flexGrow: 0 },
  centered: { textAlign: 'center' },
});
