import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { serverNow } from '#/platform/serverClock';
import { useAtomValue } from '#/platform/atom';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { isManager } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { personScreen, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { reload } from '#/shell/manager/viewedParty';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { tenant, useTenant } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createUserLastTransactions } from './list/ActivityTransactions';
import { createActivityDetailList } from './totals/ActivityDetail';
import { TransactionPeriodList } from './TransactionPeriodList';
import { resetPlace, store, type TransactionState } from './transactionStore';

const { loadPeriodDefinitionByParam, loadUnits, setActivePeriodId } = myCommonAction;

/** A user's transactions in a period, with their totals. */
export class TransactionDetail extends ManagerScreen<ScreenProps<'TransactionDetail'>> {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(loadUnits);
    if (tenant.namesCustomers) {
      void this.store.sendRequest(myMechanicAction.loadCustomers, { Query: '', PageSize: 100 });
    }
  }

  override componentDidMount() {
    super.componentDidMount();
    // Managers may earn from their team's sales, which need other requests.
    this.cleanups.push(isManager.listen(() => this.store.dispatch(reload())));
  }

  /** Starts again with the newest period. If that has ended, loads the periods again to find the next one. */
  override onEnter() {
    this.store.set(resetPlace);
    const newest = this.store.getState().currentInfo.periods?.[0];
    const isCurrent = !!newest && new Date(newest.EndTime) > new Date(serverNow());
    this.store.set(setActivePeriodId, isCurrent ? newest.BeginTime : null);
    if (!isCurrent) void this.store.sendRequest(loadPeriodDefinitionByParam, 'ActivityDashboard');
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

const periodTypes = [loadPeriodDefinitionByParam, myCommonAction.loadLastMonthPeriods];
const TotalsList = createActivityDetailList<TransactionState>('currentInfo', periodTypes);
const Transactions = createUserLastTransactions<TransactionState>('currentInfo', periodTypes);
const DeletionLoader = createLoader<TransactionState>('currentInfo', [myMechanicAction.deleteUserActivityTransaction]);

const TransactionContent = personScreen(function TransactionContent() {
  const sisterOrders = useSelector(({ talqoraInfo }: TransactionState) => talqoraInfo.userOrderTransactions);
  const managesTeam = useAtomValue(isManager);
  const earnsFromTeam = useTenant().earnsFromTeam && managesTeam;
  // For a member, show what they have sold instead of the manager's share.
  const isMember = useViewedKind() !== null;
  const isOwnShare = earnsFromTeam && !isMember;
  const header = useMemo(
    () => (
      <>
        <TransactionPeriodList />
        <TotalsList earnsFromTeam={isOwnShare} />
      </>
    ),
    [isOwnShare],
  );
  return (
    <View style={styles.screen}>
      <Transactions sisterOrders={sisterOrders} earnsFromTeam={earnsFromTeam}>
        {header}
      </Transactions>
      <DeletionLoader />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1 } });
