/*
 * Holds the state of the transactions screen and decides what to load when it changes. Choosing a
 * place loads its totals and its list. When the totals of an activity's children arrive and no row
 * is chosen, the first one is chosen, which loads the list again, but not the totals. New periods
 * or another viewed person load what the period needs. Every request is built from a `View`, which
 * exists only once there is an active period. `deleteSale` is called directly by a screen and ends
 * with a reload.
 */
import { myCommonAction, myCommonReducer } from '#/data/common';
import {
  type ActionRecord,
  type AnySource,
  type SliceApi,
  createScreenStore,
  createSimpleAction,
  handle_successPaged,
  invalidateTags,
  on,
  onAnySet,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import type {
  ActivityTransaction,
  FormPrizeScore,
  Id,
  ManuelTransaction,
  MissionPrizeScore,
  OrderTransaction,
  PagedResult,
  RewardTransaction,
  ScoreTransaction,
} from '#/data/records';
import { isManager } from '#/shell/manager/managerChoice';
import { managerSlices, onViewedParty, reload, setViewedParty, viewedIdsOf } from '#/shell/manager/viewedParty';
import { tenant } from '#/ui-kit/theme';
import { activePeriod, loadPeriodsOf, periodSlices } from './periods';
import { firstLevel, type Place, start, SummaryType } from './Place';
import { listRequests, periodRequests, totalRequests } from './requests/requestsFor';
import type { View } from './requests/rules';

const { setActivePeriodId, loadLastMonthPeriods } = myCommonAction;

export const setPlace = createSimpleAction<Place>('TRANSACTIONS/SETPLACE');
/**
 * Separate from `setPlace`, because it changes only the row and must not load the totals again.
 */
const setFirstActivity = createSimpleAction<string | null>('TRANSACTIONS/SETFIRSTACTIVITY');
/** Returns to the cards for all types. */
export const resetPlace = createSimpleAction<void>('TRANSACTIONS/STARTOVER');

/**
 * A list is null at first. Several requests can fill the same one, such as those for the user and
 * for a viewed member, so readers don't need to know whose list was loaded.
 */
const transactions = <T>(...requests: AnySource[]) =>
  reducer<PagedResult<T> | null>(null, on(handle_successPaged<PagedResult<T>>, ...requests));

/**
 * The totals have the names of `Totals` in cards.ts, which differ from two of the reducers' names.
 * In `place`, a new period or viewed person applies `firstLevel`, since a row chosen before may
 * not exist there.
 */
const slices = {
  currentInfo: {
    ...managerSlices,
    ...periodSlices,
    units: myCommonReducer.units,
    customers: myMechanicReducer.customers,
    place: reducer<Place>(
      start,
      setPlace,
      on((place: Place, { payload: row = null }: ActionRecord<string | null>) => ({ ...place, row }), setFirstActivity),
      on(() => start, resetPlace),
      on(firstLevel, setActivePeriodId, setViewedParty),
    ),
    userActivityDetails: myMechanicReducer.userActivityDetails,
    aggregatedMissions: myMechanicReducer.aggregatedMissions,
    aggregatedRewards: myMechanicReducer.aggregatedRewards,
    aggregatedGoods: myMechanicReducer.aggregatedGoods,
    aggregatedManuelTransaction: myMechanicReducer.aggregatedManuelTransation,
    aggregatedOrderTransaction: myMechanicReducer.aggregatedOrderTransation,
    userFormsAggregated: myMechanicReducer.userFormsAggregated,
    userLastTransactions: transactions<ActivityTransaction>(
      a.loadCurrentUserLastTransactions,
      a.loadUserLastTransactions,
    ),
    userMissionTransactions: transactions<MissionPrizeScore>(
      a.loadCurrentUserMissionTransactions,
      a.loadUserMissionTransactions,
    ),
    userRewardTransactions: transactions<RewardTransaction>(
      a.loadCurrentUserRewardTransactions,
      a.loadUserRewardTransactions,
      a.loadUserScoreAggregated,
    ),
    userExternalTransactions: transactions<ManuelTransaction>(
      a.loadCurrentUserExternalTransactions,
      a.loadUserExternalTransactions,
    ),
    userScoreTransactions: transactions<ScoreTransaction>(
      a.loadCurrentUserScoreTransactions,
      a.loadUserScoreTransactions,
    ),
    userOrderTransactions: transactions<OrderTransaction>(a.loadCurrentUserOrderTransactions),
    userFundrixTransactions: transactions<OrderTransaction>(a.loadCurrentUserFundrixTransactions),
    userFormsPrizeScores: transactions<FormPrizeScore>(a.loadCurrentUserFormsPrizeScores, a.loadUserFormsPrizeScores),
  },
  /** Orders in the sister app. */
  talqoraInfo: { userOrderTransactions: transactions<OrderTransaction>(a.loadCurrentUserOrderTransactions) },
};
export type TransactionState = StateOf<typeof slices>;
type Api = EpicApi<TransactionState>;

/** Returns null until the periods have loaded, and for a team, which has no transactions of its own. */
function viewOf({ currentInfo }: TransactionState): View | null {
  const period = activePeriod(currentInfo);
  const { userUId, teamUId } = viewedIdsOf(currentInfo);
  // `isManager` isn't part of the state. It is read anew for each view, so a change of it alone
  // loads nothing here.
  return period && !teamUId ? { ...currentInfo.place, period, userUId, isManager: isManager.get(), tenant } : null;
}

/**
 * Makes an epic's handler from a function that lists requests. The view is built from the state at
 * the time of the call. Without a view the result is null, and the function isn't called.
 */
const inView =
  (requests: (view: View) => ActionRecord[]) =>
  ({ state }: Api) => {
    const view = viewOf(state);
    return view && requests(view);
  };

/**
 * A null `path` is the top level of the activities, where no row is chosen automatically.
 */
const isInside = ({ summaryType, path }: Place) => summaryType === SummaryType.Performance && path !== null;

/** Loads the list and its totals together, so that both contain the same transactions. */
const loadPlace = inView((view) => [...totalRequests(view), ...listRequests(view)]);

/** Chooses the first card of a new level. The list shows the transactions of the chosen card. */
const chooseFirstActivity = onSuccess(
  [a.loadCurrentUserActivityDetails, a.loadUserActivityDetails],
  (activities, { state: { currentInfo } }: Api) => {
    const { place } = currentInfo;
    const first = activities?.[0]?.ActivityUId;
    // A row that is already chosen stays when the totals load again. If there are no activities,
    // nothing is triggered.
    return isInside(place) && !place.row && first ? setFirstActivity.trigger(first) : null;
  },
);

/**
 * Requests for a period have to follow the loading of the periods, because `viewOf` returns null
 * before that.
 */
const epics = [
  loadPeriodsOf(6),
  onSuccess(loadLastMonthPeriods, (_periods, api: Api) => inView(periodRequests)(api)),
  onViewedParty((_who, api: Api) => inView(periodRequests)(api), setActivePeriodId),
  onAnySet([setPlace], loadPlace),
  // The totals have just loaded.
  onAnySet([setFirstActivity], inView(listRequests)),
  chooseFirstActivity,
];

export const store = createScreenStore(slices, epics);

/** Deletes a sale that hasn't been approved yet, and shows an alert with the result. */
export async function deleteSale({ sendSilently, screen, dispatchToSlice }: SliceApi, id: Id): Promise<void> {
  const result = await sendSilently(a.deleteUserActivityTransaction, id);
  // Invalidates the tag before the reload, so that the reload doesn't start while the old
  // transactions still count as valid.
  const showRest = () => {
    invalidateTags('transactions');
    dispatchToSlice(reload());
  };
  if (!result.isSuccess) {
    screen.showError(result, { title: 'settings_exit_error', button: 'dialog_close' });
    // A refused sale has changed its status elsewhere. Without a refusal, the server may have deleted it.
    if (result.refusal) dispatchToSlice(reload());
    else showRest();
    // Without this return, a failed deletion would also show the success alert.
    return;
  }
  screen.showAlert({
    title: 'congratulations',
    text: 'success_deleted',
    icon: 'success',
    button: 'dialog_okay_upper',
    buttonKind: 'positiveButton',
    // Keep the row until the user closes the alert.
    onPress: showRest,
  });
}
