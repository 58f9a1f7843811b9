import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isSameId, useScreenStore } from '#/data/core';
import { MissionMechanism, myMechanicAction } from '#/data/mechanic';
import type { Id, Mission } from '#/data/records';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';
import { roomForRaisedManagerButton } from '#/shell/manager/ManagerButton';
import { useViewedKind, useViewedParty } from '#/shell/manager/viewedPartyFilters';
import { Skeleton } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { MonthMenu } from './MonthMenu';
import { type MonthState, setTab } from './monthStore';
import { TopLevel } from './TopLevel';

interface Props {
  mission: Mission | null;
  months: readonly Mission[] | null;
  activeId: Id | null;
  tab: number;
  isLoading?: boolean;
  hasFigures: (mission: Mission) => boolean;
  /** Scrolls away above the tabs. */
  renderHeader?: (mission: Mission, menu: ReactNode) => ReactNode;
  renderTargets: (mission: Mission) => ReactNode;
  /** Renders a list that scrolls by itself, with `scrolled` as its header. */
  renderRanking: (scrolled: ReactNode) => ReactNode;
  /** Shown for a month without data, unless a manager views somebody else. */
  empty: { title: string | null; description: string };
}

const rankingTab = { value: 1, name: 'Liderlik Tablosu' };
const ownTabs = [{ value: 0, name: 'Hedeflerim' }, rankingTab];
const othersTabs = [{ value: 0, name: 'Hedefler' }, rankingTab];

const placeholders = [0, 1, 2, 3].map((row) => <Skeleton key={row} height={76} radius={12} />);

/** The targets and the leaderboard of a month. The menu and the tab stay while another month is loading. */
function Overview({ mission, months, activeId, tab, isLoading, hasFigures, empty, ...parts }: Props) {
  const { Colors } = useTheme();
  const store = useScreenStore<MonthState>();
  const { isManagerMode } = useViewedParty();
  const isOwn = !useViewedKind();
  const isShortScreen = useIsShortScreen();
  const shown = mission ?? months?.find(({ MissionId }) => isSameId(MissionId, activeId)) ?? months?.[0];
  const choose = (id: Id) => store.set(myMechanicAction.setActivePerformanceMissionId, id);
  const menu = shown ? (
    <MonthMenu months={months} shown={shown} onChoose={choose} />
  ) : (
    isLoading && <Skeleton height={50} width="auto" style={styles.menu} />
  );
  const filled = mission && hasFigures(mission) ? mission : null;

  if (!filled && !isLoading) {
    return (
      <>
        <View style={styles.header}>{menu}</View>
        <EmptyState
          svg={<EmptyPicture name="grading" />}
          {...(isOwn ? empty : { title: null, description: t('month_empty_here') })}
        />
      </>
    );
  }
  const isLimitless = shown?.MissionMechanism === MissionMechanism.Limitless;
  const header = (
    <View style={styles.header}>
      {shown && parts.renderHeader ? parts.renderHeader(shown, menu) : menu}
      {filled && isLimitless && <TopLevel mission={filled} />}
    </View>
  );
  // Show the tabs once everything above them has loaded. Otherwise they would move while the user presses them.
  const canShowTabs = filled || (shown && !isLimitless);
  const tabs = (
    <View style={[styles.tabs, { backgroundColor: Colors.DefaultPageBackground }]}>
      {canShowTabs && (
        <SecondaryMenu
          items={isOwn ? ownTabs : othersTabs}
          titleMember="name"
          valueMember="value"
          activeItemValue={tab}
          onItemSelected={({ value }) => store.set(setTab, value)}
        />
      )}
    </View>
  );
  if (tab === 1) {
    const tabsWithHeader = (
      <>
        {header}
        {tabs}
      </>
    );
    // Until the month has loaded, the leaderboard belongs to another one.
    const scrolls = isShortScreen && !!filled;
    return (
      <View style={styles.screen}>
        {!scrolls && tabsWithHeader}
        {filled ? (
          parts.renderRanking(scrolls && <View style={styles.scrolled}>{tabsWithHeader}</View>)
        ) : (
          <View style={styles.targets}>{placeholders}</View>
        )}
      </View>
    );
  }
  return (
    <ScrollView
      stickyHeaderIndices={[1]}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={isManagerMode ? roomForRaisedManagerButton : styles.content}
    >
      {header}
      {tabs}
      <View style={styles.targets}>{filled ? parts.renderTargets(filled) : placeholders}</View>
    </ScrollView>
  );
}

export const MonthOverview = connectSlice(
  Overview,
  ({ months, missionDetail, activePerformanceMissionId, tab }: MonthState['currentInfo']) => ({
    months,
    // Until the months of the viewed party have loaded, `missionDetail` belongs to another one.
    mission: months?.length ? missionDetail : null,
    activeId: activePerformanceMissionId,
    tab,
  }),
)<MonthState>('currentInfo');

const styles = StyleSheet.create({
  screen: { flex: 1, minHeight: 0 },
  // Less than elsewhere, because the menu has a margin of its own.
  header: { paddingTop: 16, paddingHorizontal: 8, gap: 12 },
  menu: { margin: 8 },
  tabs: { paddingHorizontal: 16, paddingBottom: 8 },
  // Cancels the margins of the leaderboard.
  scrolled: { marginHorizontal: -16 },
  content: { paddingBottom: 24 },
  targets: { paddingHorizontal: 16, gap: 12 },
});
