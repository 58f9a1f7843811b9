import { ScrollView, StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { dateText } from '#/ui-kit/texts';
import { Reward } from '../Reward';
import { lastDayText } from './holding';

export interface HoldingLook {
  boughtTitle: string;
  lastDayTitle: string;
  imageSize: number;
  /** The maximum height of the description. */
  textHeight?: number;
}

/** A purchased item: its dates, picture and description. */
export function HoldingPage({
  holding,
  look,
  showName,
}: {
  holding: UserReward;
  look: HoldingLook;
  showName?: boolean;
}) {
  const lastDay = lastDayText(holding);
  return (
    <View style={styles.page}>
      <View style={styles.dates}>
        <Day title={look.boughtTitle} day={dateText(holding.WinTime, 'DD.MM.YYYY')} />
        {!!lastDay && <Day title={look.lastDayTitle} day={lastDay} />}
      </View>
      <Reward reward={holding} hideName={!showName} imageSize={look.imageSize} />
      <ScrollView style={[styles.description, { maxHeight: look.textHeight ?? 120 }]} nestedScrollEnabled>
        <HtmlView html={holding.Description} textStyle={styles.centred} />
      </ScrollView>
    </View>
  );
}

function Day({ title, day }: { title: string; day: string }) {
  return (
    <View style={styles.day}>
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
  dates: { flexDirection: 'row', justifyContent: 'space-around' },
  day: { flexShrink: 1, gap: 2 },
  description: { flexGrow: 0 },
  centred: { textAlign: 'center' },
});
