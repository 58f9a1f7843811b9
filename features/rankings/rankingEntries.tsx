import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, ValueInfo } from '#/data/records';
import { BestTableIcon } from './best/BestTableIcon';
import { Leaderboard } from './Leaderboard';
import { Reward } from '#/features/rewards/Reward';
import { loadMostValuableParties } from '#/shell/rootStore';
import { Button } from '#/ui-kit/base';
import { PodiumLeaderboard } from './podium/PodiumLeaderboard';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';

const names = ['Ayşe Yılmaz', 'Kemal Sönmez', 'Selin Eren', 'Mehmet Uçar', 'Zeynep Işık', 'Can Tunç', 'Elif Kaya'];

const value = (ValueInfoType: string, Value: number, Icon?: string): ValueInfo => ({
  Id: ValueInfoType,
  ValueInfoType,
  Value,
  EarnedValue: Value,
  Icon,
});

const rows: LeaderboardEntry[] = Array.from({ length: 14 }, (_, index) => ({
  Rank: index === 13 ? -1 : index + 1,
  Party: {
    PartyUId: `u${index + 1}`,
    PartyUType: 'USR',
    Name: names[index % names.length],
    ImageUrl: index % 4 === 3 ? null : `/pictures/people/u${index + 1}.svg`,
  },
  Duration: index % 3 ? 12 + index : 0,
  ValueInfos: [value('Score', 12400 - index * 350, 'star'), ...(index % 2 ? [value('Answer', 8)] : [])],
}));

const badge = {
  RewardUId: 'r1',
  RewardUType: 'BDG',
  Name: 'Altın Rozet',
  Description: 'Ayın en iyilerine.',
  ImageUrl: '/pictures/rewards/gold.svg',
  RewardCount: 3,
  ScoreInfos: [{ ScoreTypeId: 1, Name: 'Puan', Icon: 'star', Value: 50 }],
};

export const rankingEntries: GalleryEntry[] = [
  {
    title: 'Leaderboard',
    render: () => (
      <View style={styles.list}>
        <Leaderboard leaderboard={rows} referencePartyUId="u11" showProfile showMyPosition />
      </View>
    ),
  },
  {
    title: 'PodiumLeaderboard',
    render: () => (
      <View style={styles.list}>
        <PodiumLeaderboard leaderboard={rows} user={rows[10]?.Party} type="Quiz" showBackground showPage />
      </View>
    ),
  },
  {
    title: "The month's best, in tenants that rank them",
    render: () => (
      <View style={styles.dark}>
        <BestTableIcon />
        <Button eventName="load_best" title="Load" onPress={loadMostValuableParties} />
      </View>
    ),
  },
  {
    title: 'Reward',
    render: () => (
      <View style={styles.tiles}>
        <Reward reward={badge} showDetail showShare />
        <Reward reward={badge} type="allReward" date="12.03.2026" containerStyle={styles.held} />
        <Reward showPlaceholder />
      </View>
    ),
  },
];

const styles = StyleSheet.create({
  list: { height: 620 },
  dark: { flexDirection: 'row', alignItems: 'center', padding: 8, backgroundColor: '#08010e' },
  tiles: { flexDirection: 'row', gap: 16 },
  held: { width: 130 },
});
