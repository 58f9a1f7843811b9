import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { QrCode } from '#/ui-kit/widgets/QrCode';
import { LastBadges } from './badges/LastBadges';
import { RewardUsageList } from './RewardUsageList';

const badge = (id: number, picture: string, CurrentStatus: string): UserReward => ({
  UserRewardId: id,
  RewardUId: picture,
  Name: 'Altın Rozet',
  Description: 'Ayın en iyilerine.',
  ImageUrl: `/pictures/rewards/${picture}.svg`,
  CurrentStatus,
});
const badges = [badge(1, 'gold', 'WTG'), badge(2, 'silver', 'DST'), badge(3, 'cup', 'ERN')];

export const rewardEntries: GalleryEntry[] = [
  { title: 'LastBadges', draw: () => <LastBadges lastRewards={badges} /> },
  {
    title: 'RewardUsageList',
    draw: () => (
      <View style={styles.list}>
        <RewardUsageList rewardUsages={badges} />
      </View>
    ),
  },
  { title: 'QrCode', draw: () => <QrCode value="BRL-007919" /> },
];

const styles = StyleSheet.create({ list: { height: 420 } });
