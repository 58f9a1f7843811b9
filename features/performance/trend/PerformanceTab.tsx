/*
 * Shows the chosen figure, its chart over several periods, and the growth and total of the pinned
 * period. Pressing a column moves the pin in the store, and this component renders again with the
 * point found by `pinnedIndexOf`. The same press requests the trend, while the leaderboard request
 * follows from the changed state elsewhere. If the viewed party has a rank in that leaderboard, a
 * row at the end leads to the other tab.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { settings } from '#/config/settings';
import { isSameId, useScreenStore } from '#/data/core';
import type { TrendPoint } from '#/data/records';
import { isRowOf, rankOf } from '#/features/rankings/arrangeRows';
import { useScreenSize } from '#/platform/screen';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { show } from '#/ui-kit/dialog';
import { t, wordsFor } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { valueText } from '#/ui-kit/values/valueText';
import { spanText } from '../figures';
import { useFigureTitle } from '../useFigureTitle';
import { AreaChart } from './AreaChart';
import { ChoiceSheet } from './ChoiceSheet';
import { nameOfFigure } from './figure';
import { GrowthRow } from './GrowthRow';
import {
  choiceRequests,
  figureOf,
  pinnedIndexOf,
  pinPoint,
  rankedPartyOf,
  leaderboardOf,
  trendRequestOf,
  trendsOf,
  type TrendState,
} from './trendStore';

interface Props {
  trends: readonly TrendPoint[] | null;
  /** True if lower values are better. */
  isReversed: boolean;
  /**
   * Switches the tab in the parent, which unmounts this component.
   */
  onShowRanking: () => void;
}

/**
 * Indexes into the trends. The point at 0 has no column, so it is drawn but cannot be pinned by a
 * press.
 */
const columns = [1, 2, 3];
const lineColor = '#E3E8EF';
/**
 * Used for the area around the loading choice and for the loaded row, so the content below keeps
 * its place when the figure arrives.
 */
const choiceHeight = 48;

/** The trend of the figure, and its value in the pinned period. */
function Tab({ trends, isReversed, onShowRanking }: Props) {
  const { width, height } = useScreenSize();
  const { roundsTotals, explainsNetTotals } = useTenant();
  const store = useScreenStore<TrendState>();
  const navigation = useNavigation();
  // The whole slice is selected because the helpers below take all of it. Any change to the slice
  // therefore renders this tab again.
  const info = useSelector(({ currentInfo }: TrendState) => currentInfo);
  const pinned = pinnedIndexOf(info);
  // The same rule as in the ranking, so that the chart, the total and the own rank agree with the
  // leaderboard.
  const showEarnedValue = !info.includeDeclared;

  // No viewed kind means that users see their own figures. This chooses between the wordings for
  // "my" and for another party.
  const isOwn = !useViewedKind();
  const figure = figureOf(info);
  const point = trends?.[pinned];
  // Only the first value of each point is drawn. A point whose value is null counts as 0, while a
  // point without any `ValueInfos` adds no number. For first values of 10 and null, the series is
  // 10 and 0.
  const series = (trends ?? []).flatMap(({ ValueInfos: values }) => {
    const first = values?.[0];
    return first ? [Number((showEarnedValue ? first.EarnedValue : first.Value) ?? 0)] : [];
  });
  const ranked = rankedPartyOf(info);
  // The last matching row counts, as in the ranking.
  const own = leaderboardOf(info)?.findLast((row) => isRowOf(row, ranked));
  // -1 stands for no row. The rank row is rendered only for ranks above 0, so it stays hidden
  // until the leaderboard has this party.
  const ownRank = own ? rankOf(own, showEarnedValue) : -1;

  // The sheet hands back a title, which goes straight to the navigation options and so replaces
  // the one set when the screen opened.
  const openSheet = () =>
    show({
      type: 'BottomSheet',
      spokenTitle: t('menu_select'),
      content: <ChoiceSheet onChoose={(title) => navigation.setOptions({ title })} />,
      buttons: { positiveButton: { text: t('apply') } },
    });
  /** Another period loads its ranking. Load the trend, too, so that both contain the same sales. */
  const pin = (index: number) => {
    // Pressing the pinned column again gives false here, so nothing is loaded and the same pin is
    // stored once more. With the pin at 3, a press on column 2 sends the request first and then
    // stores the start of that period.
    const request = index !== pinned && trendRequestOf(info);
    // Before `pinPoint`, because a request for the trend clears the pin.
    if (request) store.dispatch(request);
    // The pin is kept as the start of the period, not as an index. `trends` is still the list of
    // this render, so the dispatch above cannot empty it before it is read. A column without a
    // point stores null, which leaves no period pinned.
    store.set(pinPoint, trends?.[index]?.BeginTime ?? null);
  };
  // Takes off the content's padding of 16 on both sides: a screen 360 wide leaves 328 for the
  // chart.
  const chartWidth = width - 32;
  // A quarter of the screen, so 200 for a height of 800. The loading area, the columns and the
  // chart share it and therefore line up.
  const chartHeight = height * 0.25;

  return (
    <ScrollView contentContainerStyle={styles.content}>
      <AsyncValue value={figure} width="100%" height={choiceHeight}>
        {(shown) => (
          <Touchable eventName="performance_choose" onPress={openSheet} style={[styles.choice, styles.box]}>
            <Text color="#000000" numberOfLines={1} style={styles.grow}>
              {nameOfFigure(shown, info)}
            </Text>
            <Icon name="chevron-down" size={16} color="SoftGray" />
          </Touchable>
        )}
      </AsyncValue>
      <Text text={useFigureTitle()} weight="700" color="SecondaryMenuBackground" />
      <AsyncValue value={trends} width="100%" height={chartHeight}>
        {() => (
          <>
            <GrowthRow point={point} isReversed={isReversed} />
            <View style={[styles.chart, { height: chartHeight }]}>
              <View style={styles.columns}>
                {columns.map((column) => {
                  // Undefined if fewer points are loaded than there are columns. The column then
                  // has no label but can still be pressed.
                  const columnPoint = trends?.[column];
                  // At most one column matches, which suits the radio role. If the point at 0 is
                  // pinned, no column is checked and no pin icon is drawn.
                  const isActive = column === pinned;
                  return (
                    <Touchable
                      key={column}
                      aria-label={
                        columnPoint &&
                        `${spanText(columnPoint)}: ${(columnPoint.ValueInfos ?? [])
                          .map((value) => valueText(value, { showEarnedValue }))
                          .join(', ')}`
                      }
                      role="radio"
                      aria-checked={isActive}
                      onPress={() => pin(column)}
                      style={[styles.column, column === 3 && styles.lastColumn]}
                    >
                      {isActive && <Icon outline="pin" size={24} color="PrimaryColor" />}
                    </Touchable>
                  );
                })}
              </View>
              {/* Drawn over the columns, but lets presses through to them. */}
              <View pointerEvents="none">
                <AreaChart values={series} width={chartWidth} height={chartHeight} gridLines={trends?.length ?? 0} />
              </View>
            </View>
            <Text align="center">{point ? spanText(point) : ''}</Text>
            <View style={styles.line} />
            <View style={styles.totals}>
              <ValueInfos
                valueInfos={point?.ValueInfos}
                useSeparator
                showDecimal
                isWhole={roundsTotals}
                showEarnedValue={showEarnedValue}
                fontSize={26}
              />
              <Text text={isOwn ? 'my_total_achievement' : 'stat_total_success'} color="SecondaryTextColor" />
              {explainsNetTotals && isSameId(info.app?.AppId, settings.netTotalsAppId) && (
                <Text size="SmallSize">(Net ciroyu ifade etmektedir.)</Text>
              )}
            </View>
          </>
        )}
      </AsyncValue>
      {ownRank > 0 && (
        <Touchable onPress={onShowRanking} style={[styles.choice, styles.box]}>
          <Icon name="trophy" size={18} color="PrimaryColor" />
          <Text weight="700" style={styles.grow}>{`${ownRank}${t(wordsFor('mission_param_rank', !isOwn))}`}</Text>
          <Icon name="chevron-right" size={14} color="SoftGray" />
        </Touchable>
      )}
    </ScrollView>
  );
}

/**
 * Only the trends come through this mapping. `Tab` selects the rest of the slice itself, and the
 * parent passes `isReversed` and `onShowRanking`.
 */
export const PerformanceTab = connectSlice(Tab, (info: TrendState['currentInfo']) => ({
  trends: trendsOf(info),
}))<TrendState>('currentInfo', choiceRequests);

const styles = StyleSheet.create({
  content: { padding: 16, gap: 12, paddingBottom: 160 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: choiceHeight, paddingHorizontal: 12 },
  box: { borderWidth: 1, borderColor: lineColor, borderRadius: 8 },
  grow: { flex: 1 },
  chart: { borderBottomWidth: 1, borderColor: lineColor },
  columns: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  column: { flex: 1, alignItems: 'center', borderLeftWidth: 1, borderColor: lineColor },
  lastColumn: { borderRightWidth: 1 },
  line: { height: 1, backgroundColor: lineColor },
  totals: { alignItems: 'center', gap: 4 },
});
