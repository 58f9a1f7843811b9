import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommunicationAction } from '#/data/communication';
import type { PagedResult, Post, Topic } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { showSheet } from '#/ui-kit/dialog';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { t } from '#/ui-kit/texts';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { DialogFilterSheet } from './DialogFilterSheet';
import { OwnOutfits, type DateOrder } from './OwnOutfits';
import { PastContests } from './PastContests';
import { RunningContests } from './RunningContests';

export const contestMenus = { running: 0, past: 1, own: 2 } as const;

const menus = [
  { title: 'Devam Eden', value: contestMenus.running },
  { title: 'Geçmiş', value: contestMenus.past },
  { title: 'Kombinlerim', value: contestMenus.own },
];

interface FashionWeekProps extends Pick<ScreenProps<'UserVote'>, 'navigation'> {
  activeMenu: number | null;
  topics: PagedResult<Topic> | null;
  posts: PagedResult<Post> | null;
  isLoading?: boolean;
  changeMenu: (menu: number) => void;
}

function FashionWeekContent({ navigation, activeMenu, topics, posts, isLoading, changeMenu }: FashionWeekProps) {
  const { Colors } = useTheme();
  const { contestMenuColor } = useTenant();
  const [dateFilter, setDateFilter] = useState<DateOrder>('CreateTimeUtc asc');
  const isOwn = activeMenu === contestMenus.own;

  useEffect(() => {
    const sheet = <DialogFilterSheet dateFilter={dateFilter} setDateFilter={setDateFilter} />;
    const openFilter = () => showSheet('Filtrele', sheet);
    navigation.setOptions({ headerRight: isOwn ? () => <FilterButton onPress={openFilter} /> : undefined });
  }, [navigation, isOwn, dateFilter]);

  const pill = contestMenuColor && Colors[contestMenuColor];
  return (
    <View style={styles.container}>
      <SecondaryMenu
        items={menus}
        titleMember="title"
        valueMember="value"
        activeItemValue={activeMenu}
        itemStyle={styles.menu}
        activeItemStyle={pill ? { backgroundColor: pill } : undefined}
        activeItemTextStyle={pill ? { color: readableOn(pill, Colors.PrimaryInvertedColor) } : undefined}
        onItemSelected={({ value }) => changeMenu(value)}
      />
      {activeMenu === contestMenus.running && <RunningContests topics={topics?.Data} isLoading={isLoading} />}
      {activeMenu === contestMenus.past && <PastContests topics={topics} isLoading={isLoading} />}
      {isOwn && <OwnOutfits posts={posts} order={dateFilter} isLoading={isLoading} />}
    </View>
  );
}

function FilterButton({ onPress }: { onPress: () => void }) {
  const { Colors } = useTheme();
  return (
    <Touchable
      aria-label={t('button_filter')}
      eventName="Filtrele"
      hitSlop={6}
      onPress={onPress}
      style={[styles.filter, { backgroundColor: Colors.LightGray }]}
    >
      <Icon outline="filter-variant" size={20} color="PrimaryDarkColor" />
    </Touchable>
  );
}

export const createFashionWeek = connectSlice(FashionWeekContent, ['activeMenu', 'topics', 'posts'], ({ set }) => ({
  changeMenu: (menu: number) => set(myCommunicationAction.setActiveIndex, menu),
}));

const styles = StyleSheet.create({
  container: { flex: 1 },
  // Without margins, all three items fit on the smallest phones.
  menu: { marginLeft: 0, marginRight: 0 },
  filter: { width: 32, height: 32, marginRight: 12, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
});
