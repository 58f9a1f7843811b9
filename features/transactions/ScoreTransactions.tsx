import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import {
  createScreenStore,
  handle_successPaged,
  NativeLoader,
  on,
  reducer,
  type StateOf,
  useScreenStore,
} from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { PagedResult, Period, ScoreTransaction } from '#/data/records';
import { useFontScale } from '#/platform/screen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Text, Touchable } from '#/ui-kit/base';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { MenuEntry } from '#/ui-kit/menus/MenuEntry';
import { t, useLanguage } from '#/ui-kit/texts';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { movementTable } from './list/tables';
import { TransactionTable } from './list/TransactionTable';
import { movementEpics } from './movements';
import { periodName } from './periodName';
import { activePeriod, periodSlices } from './periods';

const { loadPeriodDefinitionByParam, loadLastMonthPeriods, setActivePeriodId } = myCommonAction;

type Movements = PagedResult<ScoreTransaction> | null;
const slices = {
  currentInfo: {
    ...periodSlices,
    movements: reducer<Movements>(
      null,
      on(handle_successPaged<PagedResult<ScoreTransaction>>, myMechanicAction.loadCurrentUserScoreTransactions),
    ),
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, movementEpics(3));

/** All movements of the user's own points in a period. */
export class ScoreTransactions extends NativeLoader<ScreenProps<'ScoreTransactions'>> {
  override readonly store = store;

  // Starts with the newest period, not with the one chosen last time.
  protected override readonly startsEmpty = true;

  override onOpen() {
    void this.store.sendRequest(loadPeriodDefinitionByParam, 'ActivityDashboard');
  }

  override renderContent() {
    return <Content />;
  }
}

const Movements = connectSlice(MovementList, ['movements'])<State>('currentInfo', [
  loadPeriodDefinitionByParam,
  loadLastMonthPeriods,
]);

function Content() {
  const navigation = useNavigation();
  const store = useScreenStore<State>();
  const periods = useSelector(({ currentInfo }: State) => currentInfo.periods);
  const active = useSelector(({ currentInfo }: State) => activePeriod(currentInfo));

  useLayoutEffect(() => {
    const choose = ({ BeginTime }: Period) => store.set(setActivePeriodId, BeginTime);
    navigation.setOptions({
      headerRight: active && (() => <PeriodMenu periods={periods ?? []} active={active} onChoose={choose} />),
    });
  }, [navigation, store, periods, active]);

  return (
    <View style={styles.screen}>
      <Movements />
    </View>
  );
}

interface MovementListProps {
  movements: Movements;
  isLoading?: boolean;
}

function MovementList({ movements, isLoading }: MovementListProps) {
  const fontScale = useFontScale();
  useLanguage();
  return (
    <TransactionTable
      table={movementTable(movements?.Data, fontScale)}
      rows={movements?.Data ?? []}
      isLoading={isLoading}
      page={movements}
      empty={<EmptyState description={null} />}
    />
  );
}

interface PeriodMenuProps {
  periods: readonly Period[];
  active: Period;
  onChoose: (period: Period) => void;
}

function PeriodMenu({ periods, active, onChoose }: PeriodMenuProps) {
  const anchor = useRef<ViewInstance>(null);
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
  screen: { flex: 1 },
  active: { paddingLeft: 8, paddingRight: 12 },
});
