import { StyleSheet, View } from 'react-native';
import dayjs from 'dayjs';
import type { Topic } from '#/data/records';
import { serverNow } from '#/platform/serverClock';
import { Text } from '#/ui-kit/base';
import { TabRow } from '#/ui-kit/menus/TabRow';
import { t, useLanguage } from '#/ui-kit/texts';
import { isFuture } from '../votingRules';

export const contestTabs = { votes: 0, leaderboard: 1, prizes: 2 } as const;

interface Props {
  topic: Topic;
  /** One of `contestTabs`. */
  active: number;
  onPress: (tab: number) => void;
}

/** Votes and leaderboard are disabled while the contest accepts outfits. */
export function ContestTabs({ topic, active, onPress }: Props) {
  useLanguage();
  const isDisabled = isFuture(topic.EndTime);
  return (
    <View style={isDisabled && styles.belowBadge}>
      <TabRow
        active={active}
        onPress={onPress}
        tabs={[
          {
            value: contestTabs.votes,
            title: 'Oylamalarım',
            eventName: 'mission_detail_tasks',
            drawing: 'medal',
            isDisabled,
          },
          {
            value: contestTabs.leaderboard,
            title: t('missions_tab_leaderboard'),
            eventName: 'mission_detail_leaderboard',
            drawing: 'ranking',
            isDisabled,
          },
          {
            value: contestTabs.prizes,
            title: t('missions_tab_prizes'),
            eventName: 'mission_detail_prize',
            drawing: 'cup',
          },
        ]}
      />
      {isDisabled && (
        <View pointerEvents="none" style={styles.place}>
          <Text size="MinSize" weight="700" color="#FFFFFF" align="center" numberOfLines={1} style={styles.badge}>
            {`${dayjs(topic.EndTime).diff(dayjs(serverNow()), 'hour')} Saat Kaldı`}
          </Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Leaves room for the badge, which overlaps the top edge of the tabs but not their icons.
  belowBadge: { marginTop: 12 },
  place: { position: 'absolute', top: -12, left: 0, right: 0, alignItems: 'center' },
  badge: {
    minWidth: '28%',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 8,
    backgroundColor: '#D92D20',
    overflow: 'hidden',
  },
});
