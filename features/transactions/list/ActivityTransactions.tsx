import { type ReactElement, useEffect } from 'react';
import { useScreenStore } from '#/data/core';
import type { Id, PagedResult } from '#/data/records';
import { useFontScale } from '#/platform/screen';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { connectSlice } from '#/ui-kit/connectSlice';
import { LoadStatusContext, useLoadStatus } from '#/ui-kit/loadStatus';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { type Place, SummaryType } from '../Place';
import { additions, deductions } from '../totals/cards';
import { deleteSale, type TransactionState } from '../transactionStore';
import { activityTable, isToUnknownCustomer } from './activityTable';
import { cardTable, missionTable, movementTable, orderTable, quizTable, rewardTable, uploadTable } from './tables';
import { type Table, TransactionTable } from './TransactionTable';

type Info = TransactionState['currentInfo'];
type Lists = Pick<
  Info,
  | 'userLastTransactions'
  | 'userMissionTransactions'
  | 'userRewardTransactions'
  | 'userExternalTransactions'
  | 'userScoreTransactions'
  | 'userOrderTransactions'
  | 'userFundrixTransactions'
  | 'userFormsPrizeScores'
  | 'customers'
  | 'units'
  | 'place'
>;

interface Props extends Lists {
  /** Orders in the sister app. */
  sisterOrders: TransactionState['talqoraInfo']['userOrderTransactions'];
  /** True for managers who earn from their team's sales. */
  earnsFromTeam: boolean;
  isLoading?: boolean;
  deleteTransaction: (id: Id) => void;
  /** Scrolls away with the rows. */
  children: ReactElement;
}

interface ShownTable {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each type of transactions has its own rows
  table: Table<any>;
  rows: readonly object[];
  /** The loaded pages with the rows. */
  pages: (PagedResult<unknown> | null)[];
}

const show = <Row extends object>(table: Table<Row>, ...pages: (PagedResult<Row> | null)[]): ShownTable => ({
  table,
  rows: pages.flatMap((page) => page?.Data ?? []),
  pages,
});

const directionOf = ({ path, row }: Place) =>
  path ? { [deductions]: false, [additions]: true }[row ?? ''] : undefined;

/** The transactions of the centered card. Scrolling loads more pages. */
export function ActivityTransactions(props: Props) {
  const { sisterOrders, earnsFromTeam, isLoading, deleteTransaction, children, ...lists } = props;
  const { place, customers } = lists;
  const { refetchList, fetchNextPage } = useScreenStore();
  const tenant = useTenant();
  const loadStatus = useLoadStatus();
  const isOthers = !!useViewedKind();
  const fontScale = useFontScale();
  useLanguage();
  // Load all pages of customers: the name for a sale may be on any of them.
  useEffect(() => {
    if (customers) void fetchNextPage(customers);
  }, [customers, fetchNextPage]);
  const sales = lists.userLastTransactions?.Data;
  const hasUnknownCustomer =
    !!customers && !customers.HasNext && !!sales?.some((sale) => isToUnknownCustomer(sale, customers.Data));
  useEffect(() => {
    // A customer of a sale isn't in the list, so load it again, but only once.
    if (hasUnknownCustomer && customers) void refetchList(customers);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the new list may lack the customer, too
  }, [hasUnknownCustomer]);

  const showRewards = () => show(rewardTable(lists.userRewardTransactions?.Data), lists.userRewardTransactions);
  const chooseTable = (): ShownTable => {
    switch (place.summaryType) {
      case SummaryType.Performance:
        if (earnsFromTeam) return showRewards();
        return show(
          activityTable({
            tenant,
            units: lists.units,
            isOthers,
            onDelete: ({ TransactionId }) => deleteTransaction(TransactionId),
          }),
          lists.userLastTransactions,
        );
      case SummaryType.Missions:
        return show(missionTable(), lists.userMissionTransactions);
      case SummaryType.Rewards:
        return showRewards();
      case SummaryType.Uploads: {
        const isAddition = directionOf(place);
        if (isAddition === undefined && tenant.paysByCard) {
          return show(movementTable(lists.userScoreTransactions?.Data, fontScale), lists.userScoreTransactions);
        }
        const all = show(uploadTable(), lists.userExternalTransactions);
        if (isAddition === undefined) return all;
        const rows = lists.userExternalTransactions?.Data.filter(
          ({ ActionType }) => (ActionType === 'I') === isAddition,
        );
        return { ...all, rows: rows ?? [] };
      }
      case SummaryType.Expenses:
        if (tenant.paysByCard) return show(cardTable(), lists.userFundrixTransactions);
        return show(orderTable(), lists.userOrderTransactions, sisterOrders);
      case SummaryType.Quizzes:
        return show(quizTable(), lists.userFormsPrizeScores);
    }
  };
  const { table, rows, pages } = chooseTable();
  const unfinishedPage = pages.find((page) => page?.HasNext);
  // Once these pages have loaded, other requests don't matter. Only the next page may still fail.
  const hasLoaded = pages.every((page) => page !== null) && (rows.length > 0 || !unfinishedPage);
  return (
    <LoadStatusContext
      value={hasLoaded ? { isLoading: false, retry: unfinishedPage ? loadStatus.retry : null } : loadStatus}
    >
      <TransactionTable
        table={table}
        rows={rows}
        page={pages[0]}
        scrollResetKey={place}
        onEndReached={unfinishedPage ? () => void fetchNextPage(unfinishedPage) : undefined}
        isLoading={isLoading && (rows.length > 0 || !hasLoaded)}
        header={children}
        empty={
          <EmptyState
            svg={<EmptyPicture name="info" />}
            title={null}
            description={t('transaction_detail_empty_state')}
          />
        }
      />
    </LoadStatusContext>
  );
}

export const createUserLastTransactions = connectSlice(
  ActivityTransactions,
  [
    'place',
    'units',
    'customers',
    'userLastTransactions',
    'userMissionTransactions',
    'userRewardTransactions',
    'userExternalTransactions',
    'userScoreTransactions',
    'userOrderTransactions',
    'userFundrixTransactions',
    'userFormsPrizeScores',
  ],
  (api) => ({ deleteTransaction: (id: Id) => void deleteSale(api, id) }),
);
