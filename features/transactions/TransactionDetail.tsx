import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction, myCommonConst } from '#/data/common';
import { myMechanicConst as c } from '#/data/mechanic';
import { serverNow } from '#/platform/serverClock';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { pageOfPersons } from '#/shell/manager/shown';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { t } from '#/ui-kit/texts';
import { tenant, useTenant, useTheme } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createUserLastTransactions } from './list/ActivityTransactions';
import { createActivityDetailList } from './totals/ActivityDetail';
import { createTransactionPeriodList } from './TransactionPeriodList';
import { loadCustomers, startOver, store, type TransactionState } from './transactionStore';

const { loadPeriodDefinitionByParam, loadUnits, setActivePeriodId } = myCommonAction;

/** What somebody has sold, won and spent in a period, in sum and one by one. */
export class TransactionDetail extends ManagerScreen<ScreenProps<'TransactionDetail'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    this.props.navigation.setOptions({ title: t('menu_my_transactions') });
    this.store.dispatch(loadUnits.triggerWithName('currentInfo'));
  }

  /** Whoever comes back begins with the newest period; a new one may have begun since. */
  override onFocus() {
    const { dispatch } = this.store;
    dispatch(startOver.triggerWithName('currentInfo'));
    dispatch(setActivePeriodId.triggerWithName('currentInfo', null));
    const newest = this.store.getState().currentInfo.periods?.[0];
    if (!newest || new Date(newest.EndTime) <= new Date(serverNow())) {
      dispatch(loadPeriodDefinitionByParam.triggerWithName('currentInfo', 'ActivityDashboard'));
    }
    if (tenant.namesCustomers) dispatch(loadCustomers(1));
  }

  override renderContent() {
    return (
      <>
        <TransactionContent />
        <ManagerButton />
      </>
    );
  }
}

const PeriodList = createTransactionPeriodList<TransactionState>('currentInfo');
const TotalsList = createActivityDetailList<TransactionState>('currentInfo', [
  myCommonConst.LoadPeriodDefinitionByParam,
  myCommonConst.LoadLastMonthPeriods,
  c.LoadCurrentUserActivityDetails,
  c.LoadUserActivityDetails,
]);
const Transactions = createUserLastTransactions<TransactionState>('currentInfo', [
  myCommonConst.LoadPeriodDefinitionByParam,
  myCommonConst.LoadLastMonthPeriods,
  c.LoadCurrentUserLastTransactions,
  c.LoadUserLastTransactions,
  c.LoadCurrentUserMissionTransactions,
  c.LoadUserMissionTransactions,
  c.LoadCurrentUserRewardTransactions,
  c.LoadUserRewardTransactions,
  c.LoadUserScoreAggregated,
  c.LoadCurrentUserExternalTransactions,
  c.LoadUserExternalTransactions,
  c.LoadCurrentUserScoreTransactions,
  c.LoadUserScoreTransactions,
  c.LoadCurrentUserOrderTransactions,
  c.LoadCurrentUserFundrixTransactions,
  c.LoadCurrentUserFormsPrizeScores,
  c.LoadUserFormsPrizeScores,
]);
const DeletionLoader = createLoader<TransactionState>('currentInfo', [c.DeleteUserActivityTransaction]);

const TransactionContent = pageOfPersons(function TransactionContent() {
  const { Colors } = useTheme();
  const sisterOrders = useSelector(({ talqoraInfo }: TransactionState) => talqoraInfo.userOrderTransactions);
  const earnsFromTeam = useTenant().earnsFromTeam && systemConst.isManagerAccount;
  const header = useMemo(
    () => (
      <>
        <PeriodList />
        <TotalsList earnsFromTeam={earnsFromTeam} />
      </>
    ),
    [earnsFromTeam],
  );
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      <Transactions sisterOrders={sisterOrders} earnsFromTeam={earnsFromTeam}>
        {header}
      </Transactions>
      <DeletionLoader />
    </View>
  );
});

const styles = StyleSheet.create({ page: { flex: 1 } });
