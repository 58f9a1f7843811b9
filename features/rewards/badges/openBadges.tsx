import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Icon, Text } from '#/ui-kit/base';
import { show } from '#/ui-kit/dialog';
import { HtmlView } from '#/ui-kit/html/HtmlView';
import { dateText } from '#/ui-kit/texts';
import { Reward } from '../Reward';
import { RewardPages } from '../RewardPages';

/** Shows every time that the user has won a badge, with the date. */
export function openBadges(badges: readonly UserReward[]): void {
  show({
    spokenTitle: badges[0]?.Name,
    content: <RewardPages rewards={badges} renderPage={(badge) => <BadgePage badge={badge} />} />,
    buttons: {
      positiveButton: { text: 'Tamam' },
    },
  });
}

function BadgePage({ badge }: { badge: UserReward }) {
  return (
    <View style={styles.page}>
      <View style={styles.day}>
        <Icon outline="calendar-month" size={20} color="SoftGray" />
        <Text numberOfLines={1}>{dateText(badge.WinTime, 'DD.MM.YYYY')}</Text>
      </View>
      <Reward reward={badge} hideName imageSize={120} />
      <Text weight="700" align="center">
        {badge.Name}
      </Text>
      <HtmlView html={badge.Description} textStyle={styles.centered} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 12, paddingHorizontal: 12 },
  day: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  centered: { textAlign: 'center' },
});
