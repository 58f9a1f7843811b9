import { connectSlice } from '#/ui-kit/connectSlice';
import { type TabItem, TabRow } from '#/ui-kit/menus/TabRow';
import { t, type TextKey, useLanguage } from '#/ui-kit/texts';
import { tenant } from '#/ui-kit/theme';
import { activePrizes, type MissionSlice } from '../levels/missionLevels';

/** The tabs of a mission with their indexes. */
export const missionTabs = { tasks: 0, leaderboard: 1, prizes: 2 } as const;

type TabName = keyof typeof missionTabs;

const tabs: Record<TabName, Pick<TabItem<TabName>, 'eventName' | 'drawing'> & { text: TextKey }> = {
  tasks: { text: 'missions_tab_tasks', eventName: 'mission_detail_tasks', drawing: 'medal' },
  leaderboard: { text: 'missions_tab_leaderboard', eventName: 'mission_detail_leaderboard', drawing: 'ranking' },
  prizes: { text: 'missions_tab_prizes', eventName: 'mission_detail_prize', drawing: 'cup' },
};

interface MissionTabRowProps {
  names: readonly TabName[];
  active: TabName;
  onPress: (name: TabName) => void;
}

export function MissionTabRow({ names, active, onPress }: MissionTabRowProps) {
  useLanguage();
  const items = names.map((name) => ({ ...tabs[name], value: name, title: t(tabs[name].text) }));
  return <TabRow tabs={items} active={active} onPress={onPress} />;
}

export interface MissionButtonsProps {
  /** One of `missionTabs`. */
  index: number;
  onPressToTab: (index: number) => void;
  hidesPrizes?: boolean;
}

/** Tabs for a mission's tasks, its ranking and its prizes. */
export function MissionButtons({ index, onPressToTab, hidesPrizes }: MissionButtonsProps) {
  const allNames = ['tasks', 'leaderboard', 'prizes'] as const;
  const active = allNames.find((name) => missionTabs[name] === index) ?? 'tasks';
  // Keep the prizes tab while it is active, even if the user chooses a level without prizes.
  const names = allNames.filter((name) => name !== 'prizes' || !hidesPrizes || name === active);
  return <MissionTabRow names={names} active={active} onPress={(name) => onPressToTab(missionTabs[name])} />;
}

export const createMissionButtons = connectSlice(MissionButtons, (slice: MissionSlice) => ({
  hidesPrizes: tenant.hidesEmptyPrizes && activePrizes(slice).length === 0,
}));
