import { map, of } from 'rxjs';
import {
  createComplexAction,
  isSameId,
  registerRequest,
  resultWith,
  withDuplicateCheck,
  withRestartWarning,
} from '#/data/core';
import { myMechanicApi } from '#/data/mechanic';
import type { ActivityDeclaration, ActivityTransaction, Result } from '#/data/records';
import { tenantTime } from '#/ui-kit/texts/dateText';

const { getCurrentUserLastActivities, saveUserActivityTransaction } = myMechanicApi;

/** Finds a new sale among those of its day. A user may declare the same values again, but not in the same second. */
function findSale({ Code, ActivityCode, ActorCode, Quantity, TransactionTime }: ActivityDeclaration) {
  const day = TransactionTime?.slice(0, 10);
  // A day from the calendar isn't unique.
  if (Code || TransactionTime === `${day}T00:00:00`) return of(null);
  const time = tenantTime(TransactionTime);
  const isSale = (sale: ActivityTransaction) =>
    isSameId(sale.ActivityDetail?.Code, ActivityCode) &&
    isSameId(sale.DeclareActorCode, ActorCode) &&
    Number(sale.DeclareQuantity) === Number(Quantity) &&
    !!time?.isSame(tenantTime(sale.TransactionTime), 'second');
  const query = { Status: 'DEC', BeginTime: `${day}T00:00:00`, EndTime: `${day}T23:59:59`, PageSize: 100 };
  return getCurrentUserLastActivities(query).pipe(map(({ Data }) => resultWith(Data.find(isSale))));
}

export const saveSale = createComplexAction<ActivityDeclaration, Result<ActivityTransaction>>('PERFORMANCE/SAVESALE');
registerRequest(
  saveSale,
  withRestartWarning(
    withDuplicateCheck(
      saveUserActivityTransaction,
      findSale,
      // Without its code, the sale can't be passed on to the manager.
      ({ Data }, { Code, Manager }) => !Manager || !!(Code || Data?.Code),
    ),
    ({ Code }) => !Code,
  ),
);
