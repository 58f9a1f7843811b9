import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { TenantOptions } from '#/config/options';
import type { ActivityTransaction, Customer, Unit, ValueInfo } from '#/data/records';
import { isSameId, numberSeparator } from '#/data/core';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { imageLabel } from '#/ui-kit/base/imageLabel';
import { showConfirm, closeDialog } from '#/ui-kit/dialog';
import { navigate } from '#/ui-kit/navigation';
import { t, wordsFor } from '#/ui-kit/texts';
import { tenantTime } from '#/ui-kit/texts/dateText';
import { useTheme } from '#/ui-kit/theme';
import type { TransactionState } from '../transactionStore';
import { type Line, showLines } from './showLines';
import { statusOf, waiting } from './statusOf';
import { cellOf, dayColumn, type Table, valuesCell, valuesOf } from './TransactionTable';

export interface ActivityContext {
  tenant: Pick<TenantOptions, 'namesCustomers' | 'hidesDeclared' | 'hidesTransactionCodes' | 'actorTitle'>;
  units: readonly Unit[] | null;
  /** True while a manager views a member's transactions. */
  isOthers: boolean;
  onDelete: (transaction: ActivityTransaction) => void;
}

/** The sales and other activities of a user, including those only declared. */
export function activityTable(context: ActivityContext): Table<ActivityTransaction> {
  const { namesCustomers } = context.tenant;
  return {
    keyOf: ({ TransactionId }) => TransactionId,
    columns: [
      {
        title: t('transaction_general_name'),
        share: 1.6,
        render: ({ ActivityDetail }) => (
          <>
            {cellOf(ActivityDetail?.Name || '-')}
            <Text size="MinSize" color="SecondaryTextColor" numberOfLines={1}>
              {ActivityDetail?.Code || '-'}
            </Text>
          </>
        ),
      },
      namesCustomers
        ? { title: t('transaction_quantity'), render: ({ DeclareQuantity }) => cellOf(quantityText(DeclareQuantity)) }
        : {
            title: t('transaction_general_score'),
            render: ({ ActivityTransactionScores }) => valuesCell(valuesOf(ActivityTransactionScores)),
          },
      dayColumn(({ TransactionTime }) => TransactionTime),
      {
        title: t('transaction_general_status'),
        width: 52,
        render: (transaction) => <StatusMark transaction={transaction} />,
      },
    ],
    eventName: 'transaction_detail',
    open: (transaction) => () => showActivity(transaction, context),
  };
}

/** Quantities may have decimals. */
const quantityText = (quantity: number | null | undefined) =>
  quantity == null ? '' : numberSeparator(quantity, '.', true);

function StatusMark({ transaction }: { transaction: ActivityTransaction }) {
  const { Colors } = useTheme();
  const status = statusOf(transaction);
  const color = String(Colors[status.color]);
  return (
    <View {...imageLabel(t(status.text))} style={[styles.mark, { backgroundColor: `${color}40` }]}>
      <Icon name={status.icon} size={12} color={color} />
    </View>
  );
}

const findCustomer = ({ DeclareActorCode }: ActivityTransaction, customers: readonly Customer[]) =>
  customers.find(({ Code }) => isSameId(Code, DeclareActorCode));

/** True if the customer of a sale isn't in the list yet. */
export const isToUnknownCustomer = (sale: ActivityTransaction, customers: readonly Customer[]): boolean =>
  !!sale.DeclareActorCode && !findCustomer(sale, customers);

function customerOf(sale: ActivityTransaction, customers: readonly Customer[]): string {
  if (!sale.DeclareActorCode) return '-';
  if (!customers.length) return String(sale.DeclareActorCode);
  return findCustomer(sale, customers)?.Name || '-';
}

/** Reads the store, because the customers may load after the user has opened the details. */
function CustomerName({ sale }: { sale: ActivityTransaction }) {
  const customers = useSelector(({ currentInfo }: TransactionState) => currentInfo.customers?.Data);
  return <Text align="center">{customerOf(sale, customers ?? [])}</Text>;
}

function unitValue(transaction: ActivityTransaction, units: readonly Unit[] | null): ValueInfo | null {
  const { UnitId, TotalUnitValue, DeclareTotalUnitValue, ActivityTransactionScores } = transaction;
  const unit =
    UnitId != null && ActivityTransactionScores?.length && units?.find((one) => isSameId(one.UnitId, UnitId));
  if (!unit) return null;
  const { Abbreviation, Icon: icon } = unit;
  return { Id: 'unit', Value: DeclareTotalUnitValue, EarnedValue: TotalUnitValue, Abbreviation, Icon: icon };
}

function linesOf(transaction: ActivityTransaction, context: ActivityContext): (Line | false | null)[] {
  const { ActivityDetail, DeclareActorCode, Quantity, CurrentStatus } = transaction;
  const { hidesTransactionCodes, hidesDeclared, namesCustomers, actorTitle } = context.tenant;
  const scores = valuesOf(transaction.ActivityTransactionScores);
  const unit = unitValue(transaction, context.units);
  const actor = namesCustomers ? <CustomerName sale={transaction} /> : String(DeclareActorCode ?? '') || '-';
  const isEarned = CurrentStatus === 'CMP' || transaction.IsInstantlyScore;
  return [
    !hidesTransactionCodes && { title: t('activity_code'), value: ActivityDetail?.Code || '-' },
    { title: t('activity_name'), value: ActivityDetail?.Name || '-' },
    !hidesTransactionCodes && {
      title: actorTitle ?? t(namesCustomers ? 'floating_filed_client' : 'activity_actor_code'),
      value: actor,
    },
    // Sales are declared in local time without an offset, so show the time as it was declared.
    { title: t('transaction_time'), value: tenantTime(transaction.TransactionTime)?.format('DD/MM/YYYY HH:mm') ?? '' },
    (Quantity ?? 0) > 1 && { title: t('transaction_quantity'), value: quantityText(Quantity) },
    unit && { title: t('transaction_unit_value'), value: [unit] },
    !hidesDeclared && { title: t(wordsFor('transaction_may_earn', context.isOthers)), value: scores },
    { title: t(wordsFor('transaction_earned', context.isOthers)), value: isEarned ? scores : [] },
    { title: t('transaction_status'), value: t(statusOf(transaction).text) },
  ];
}

function showActivity(transaction: ActivityTransaction, context: ActivityContext): void {
  // A manager who saved a member's sale would add a second one, of their own.
  const canDelete = statusOf(transaction) === waiting && !context.isOthers;
  // Without a code, saving would also add a second sale.
  const canChange = canDelete && context.tenant.namesCustomers && !!transaction.Code && !!transaction.ActivityDetail;
  const lines = linesOf(transaction, context).filter((line) => !!line);
  const edit = () => {
    closeDialog();
    navigate('DataEntry', { detail: transaction });
  };
  showLines(
    lines,
    {
      negativeButton: { text: t('settings_exit_dialog_close') },
      positiveButton: canDelete
        ? { text: t('settings_dialog_delete'), onPress: () => confirmDelete(transaction, context.onDelete) }
        : null,
    },
    canChange && (
      <Touchable aria-label={t('edit_label')} hitSlop={10} onPress={edit} style={styles.edit}>
        <Icon name="edit" size={20} color="PrimaryColor" />
      </Touchable>
    ),
  );
}

const afterClosingMs = 300;

function confirmDelete(transaction: ActivityTransaction, onDelete: ActivityContext['onDelete']): void {
  const code = transaction.DeclareActorCode;
  const question = code
    ? {
        literal: `${t('question_delete_declared_transaction_code_title')}${code} ${t('question_delete_declared_transaction_code').trim()}`,
      }
    : ('question_delete_declared_transaction' as const);
  // The press that calls this also closes its own dialog, so wait for that first.
  setTimeout(
    () =>
      showConfirm({
        title: 'dialog_warning_2',
        text: question,
        positive: { text: 'settings_dialog_delete', onPress: () => onDelete(transaction) },
        negative: { text: 'settings_exit_dialog_close' },
      }),
    afterClosingMs,
  );
}

const styles = StyleSheet.create({
  mark: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  edit: { position: 'absolute', top: 0, right: 12, zIndex: 1 },
});
