import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore, reducer, type StateOf } from '#/data/core';
import type { UserReward } from '#/data/records';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { QrCode } from '#/ui-kit/widgets/QrCode';
import { GoodsCard } from './goods/GoodsCard';
import { createBadgeList } from './rewardLists';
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

const slices = { currentInfo: { userBadges: reducer<UserReward[] | null>(badges) } };
const store = createScreenStore(slices);
const BadgeList = createBadgeList<StateOf<typeof slices>>('currentInfo');
const voucher: UserReward = {
  ...badge(4, 'cinema', 'ERN'),
  Name: 'Sinema Bileti',
  RewardCount: 2,
  IsManual: true,
  WinTime: '2026-03-12T10:00:00',
  PrizeUseEndTime: '9999-12-31T00:00:00',
};

export const rewardEntries: GalleryEntry[] = [
  {
    title: 'BadgeList',
    render: () => (
      <Provider store={store}>
        <View style={styles.short}>
          <BadgeList />
        </View>
      </Provider>
    ),
  },
  {
    title: 'GoodsCard',
    render: () => (
      <View style={styles.card}>
        <GoodsCard goods={voucher} onUse={() => {}} />
      </View>
    ),
  },
  { title: 'LastBadges', render: () => <LastBadges lastRewards={badges} /> },
  {
    title: 'RewardUsageList',
    render: () => (
      <View style={styles.list}>
        <RewardUsageList rewardUsages={badges} />
      </View>
    ),
  },
  { title: 'QrCode', render: () => <QrCode value="BRL-007919" /> },
];

const styles = StyleSheet.create({
  list: { height: 420 },
  short: { height: 240 },
  card: { width: 180, height: 190 },
});
