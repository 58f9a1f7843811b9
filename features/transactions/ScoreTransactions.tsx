import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import { createScreenStore, handle_successPaged, NativeLoader, on, onSet, onSuccess, type Run, slice, type StateOf, usePageStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { PagedResult, Period, ScoreTransaction } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Text, Touchable } from '#/ui-kit/base';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { MenuEntry } from '#/ui-kit/menus/MenuEntry';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { movementTable } from './list/tables';
import { TransactionTable } from './list/TransactionTable';
import { periodName } from './periodName';
import { activePeriod, loadPeriodsOf, periodSlices } from './periods';

const { loadPeriodDefinitionByParam, loadLastMonthPeriods, setActivePeriodId } = myCommonAction;
const { loadCurrentUserScoreTransactions, setPageNumber } = myMechanicAction;

type Movements = PagedResult<ScoreTransaction> | null;
const slices = {
  currentInfo: {
    ...periodSlices,
    movements: slice<Movements>(
      null,
      on(handle_successPaged<PagedResult<ScoreTransaction>>, loadCurrentUserScoreTransactions),
    ),
  },
};
type State = StateOf<typeof slices>;

const load = ({ state }: Run<State>, PageNumber?: number) => {
  const period = activePeriod(state.currentInfo);
  if (!period) return null;
  const { BeginTime, EndTime } = period;
  return loadCurrentUserScoreTransactions.trigger({ BeginTime, EndTime, PageNumber });
};

const store = createScreenStore(slices, [
  loadPeriodsOf(3),
  onSuccess(loadLastMonthPeriods, (_periods, run: Run<State>) => load(run)),
  onSet(setActivePeriodId, (_id, run: Run<State>) => load(run)),
  onSet(setPageNumber, (page, run: Run<State>) => load(run, page ?? undefined)),
]);

/** Every movement of one's own points, period by period. */
export class ScoreTransactions extends NativeLoader<ScreenProps<'ScoreTransactions'>> {
  override readonly store = store;

  // With the newest period, whichever was chosen the last time.
  protected override readonly startsEmpty = true;

  override onOpen() {
    void this.store.ask(loadPeriodDefinitionByParam, 'ActivityDashboard');
  }

  override renderContent() {
    return <Content />;
  }
}

const Movements = connectSlice(MovementList, ['movements'], ({ set }) => ({
  onNextPage: (page: number) => set(setPageNumber, page),
}))<State>('currentInfo', [loadPeriodDefinitionByParam, loadLastMonthPeriods]);

function Content() {
  const { Colors } = useTheme();
  const navigation = useNavigation();
  const store = usePageStore<State>();
  const periods = useSelector(({ currentInfo }: State) => currentInfo.periods);
  const active = useSelector(({ currentInfo }: State) => activePeriod(currentInfo));

  useLayoutEffect(() => {
    const choose = ({ BeginTime }: Period) => store.set(setActivePeriodId, BeginTime);
    navigation.setOptions({
      headerRight: active && (() => <PeriodMenu periods={periods ?? []} active={active} onChoose={choose} />),
    });
  }, [navigation, store, periods, active]);

  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <Movements />
    </View>
  );
}

interface MovementListProps {
  movements: Movements;
  isLoading?: boolean;
  onNextPage: (page: number) => void;
}

function MovementList({ movements, isLoading, onNextPage }: MovementListProps) {
  useLanguage();
  return (
    <TransactionTable
      table={movementTable()}
      rows={movements?.Data ?? []}
      isLoading={isLoading}
      onEndReached={() => movements?.HasNext && onNextPage(Number(movements.PageNumber) + 1)}
      empty={<EmptyState />}
    />
  );
}

interface PeriodMenuProps {
  periods: readonly Period[];
  active: Period;
  onChoose: (period: Period) => void;
}

function PeriodMenu({ periods, active, onChoose }: PeriodMenuProps) {
  const anchor = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  useLanguage();
  const choose = (period: Period) => {
    setOpen(false);
    onChoose(period);
  };
  return (
    <>
      <Touchable ref={anchor} aria-expanded={isOpen} hitSlop={10} onPress={() => setOpen(true)} style={styles.active}>
        <Text weight="700" numberOfLines={1}>
          {periodName(active)}
        </Text>
      </Touchable>
      <DropDown title={t('menu_select')} isOpen={isOpen} anchor={anchor} onClose={() => setOpen(false)}>
        {periods.map((period) => (
          <MenuEntry key={period.BeginTime} isChosen={period === active} onPress={() => choose(period)}>
            <Text weight={period === active ? '700' : '400'}>{periodName(period)}</Text>
          </MenuEntry>
        ))}
      </DropDown>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  active: { paddingLeft: 8, paddingRight: 12 },
});
