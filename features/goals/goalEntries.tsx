import { View } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore, reducer, type StateOf } from '#/data/core';
import type { Mission, PagedResult } from '#/data/records';
import { aLevel } from '#/features/missions/missionEntries';
import { Button } from '#/ui-kit/base';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { createBusinessGoalBadgeList } from './createBusinessGoalBadgeList';
import { openLevels } from './openLevels';

const levels = [aLevel(31, 'Çırak', 1500), aLevel(32, 'Kalfa', 600), aLevel(33, 'Usta', 0)];

const badges = ['gold', 'silver', 'cup'].map((picture, index) => {
  const Reward = { RewardUId: picture, Name: 'Altın Rozet', ImageUrl: `/pictures/rewards/${picture}.svg` };
  const Prizes = [{ MissionPrizeId: index, PrizeType: 'RWD', Reward }];
  return { MissionId: index, MissionGroupId: 1, Status: 'CON', Nodes: [aLevel(index, 'Usta', 0, { Prizes })] };
});
const slices = {
  currentInfo: {
    activeMissionStatuses: reducer<string | null>('CON'),
    userMissions: reducer<PagedResult<Mission> | null>({ PageNumber: 1, Data: badges }),
  },
};
const store = createScreenStore(slices);
const GoalBadges = createBusinessGoalBadgeList<StateOf<typeof slices>>('currentInfo');

export const goalEntries: GalleryEntry[] = [
  {
    title: 'Badges to win with goals',
    render: () => (
      <Provider store={store}>
        <View style={{ height: 240 }}>
          <GoalBadges />
        </View>
      </Provider>
    ),
  },
  {
    title: 'Levels of a goal',
    render: () => (
      <>
        <Button title="Cards" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Default' })} />
        <Button title="Sheet" onPress={() => openLevels({ levels, levelIndex: 1, popupType: 'Slider' })} />
      </>
    ),
  },
];
