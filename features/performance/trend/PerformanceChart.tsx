/*
 * Shows either the trend or the leaderboard of the current figure, or an empty state if there is
 * no figure to show. The tab is local state, and both the menu and the rank row inside the trend
 * tab change it. Only the active tab is mounted, so the search button, which lives in the header
 * outside this tree, comes and goes with the leaderboard. Both tabs get the same `isReversed`,
 * derived here from the store.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { hasActionStatuses } from '#/data/core';
import { useRankingSearch } from '#/features/rankings/search/useRankingSearch';
import { Icon, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { useFigureTitle } from '../useFigureTitle';
import { figureOf, figureRequests, leaderboardOf, type TrendState } from './trendStore';
import { isReversedFigure } from './figure';
import { PerformanceRanking } from './PerformanceRanking';
import { PerformanceTab } from './PerformanceTab';
import { rankedRows } from './rankedRows';

const Tab = { Performance: 0, Ranking: 1 } as const;

/** Tabs with the trend of a figure, and with the leaderboard of one period. */
export function PerformanceChart() {
  const [tab, setTab] = useState<number>(Tab.Performance);
  // Without a figure this is false, so colors and the tab's name start out as for a figure where
  // higher is better.
  const isReversed = useSelector(({ currentInfo }: TrendState) => {
    const figure = figureOf(currentInfo);
    return !!figure && isReversedFigure(figure, currentInfo);
  });
  // A missing figure is not proof enough: `firstFigure` returns null both while the choices load
  // and for users who have none. The statuses of the figure requests have to be checked as well
  // before the empty state may replace the tabs' content.
  const hasNoFigures = useSelector(
    ({ currentInfo }: TrendState) =>
      !figureOf(currentInfo) && !hasActionStatuses(currentInfo.actionStatuses, figureRequests),
  );
  const language = useLanguage();
  const title = useFigureTitle();
  const items = useMemo(
    () => [
      { value: Tab.Performance, name: t(title) },
      { value: Tab.Ranking, name: isReversed ? 'Sıralama' : t('missions_tab_leaderboard') },
    ],
    // eslint-disable-next-line react-hooks/exhaustive-deps -- texts follow the language
    [isReversed, language, title],
  );
  return (
    <View style={styles.area}>
      <View style={styles.tabs}>
        <SecondaryMenu
          items={items}
          titleMember="name"
          valueMember="value"
          activeItemValue={tab}
          onItemSelected={({ value }) => setTab(value)}
        />
      </View>
      {hasNoFigures && <NoFigures />}
      {!hasNoFigures && tab === Tab.Performance && (
        <PerformanceTab isReversed={isReversed} onShowRanking={() => setTab(Tab.Ranking)} />
      )}
      {!hasNoFigures && tab === Tab.Ranking && (
        <>
          <SearchInHeader />
          <PerformanceRanking isReversed={isReversed} />
        </>
      )}
    </View>
  );
}

const NoFigures = connectSlice(
  () => <EmptyState svg={<EmptyPicture name="ranking" />} title={null} description={t('performance_empty')} />,
  [],
)<TrendState>('currentInfo', figureRequests);

/** Adds a search button to the header while the leaderboard is shown. */
function SearchInHeader() {
  const { Colors } = useTheme();
  const navigation = useNavigation();
  const leaderboard = useSelector(({ currentInfo }: TrendState) => leaderboardOf(currentInfo));
  const includeDeclared = useSelector(({ currentInfo }: TrendState) => !!currentInfo.includeDeclared);
  // Stays null as long as there is no leaderboard. The memo keeps the same array between renders,
  // because a new one would make the effect below set the header options again.
  const rows = useMemo(() => leaderboard && rankedRows(leaderboard, includeDeclared), [leaderboard, includeDeclared]);
  const search = useRankingSearch(rows);
  // A layout effect, so that the button is in place before the screen is painted.
  useLayoutEffect(() => {
    // Without rows there is nothing to search. The cleanup of the previous run has already removed
    // an older button by then.
    if (!rows?.length) return;
    navigation.setOptions({
      // The suffix 1A on the background is an alpha of 26 out of 255, about 10%. It needs
      // `PrimaryColor` to be a hex color of six digits.
      headerRight: () => (
        <Touchable
          aria-label={t('search')}
          onPress={() => search({ includeDeclared, hasAllValues: true, type: 'performance' })}
          style={[styles.search, { backgroundColor: `${Colors.PrimaryColor}1A` }]}
        >
          <Icon name="search" size={14} color="PrimaryColor" />
        </Touchable>
      ),
    });
    // The header outlives this component, so the button would stay above the trend tab without
    // this cleanup.
    return () => navigation.setOptions({ headerRight: undefined });
  }, [navigation, rows, search, includeDeclared, Colors]);
  return null;
}

const styles = StyleSheet.create({
  area: { flex: 1, minHeight: 0 },
  tabs: { paddingHorizontal: 16 },
  search: { width: 32, height: 32, borderRadius: 16, marginRight: 12, alignItems: 'center', justifyContent: 'center' },
});
