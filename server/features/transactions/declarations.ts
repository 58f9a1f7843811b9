import { own } from '../../access';
import { done, Refusal, refused } from '../../answers';
import { id, listOf, number, record, withBody, text, time } from '../../checks';
import { matchesSearch, isWithin, newestFirst, page } from '../../lists';
import type { Call, Routes } from '../../router';
import { localized } from '../../world/texts';
import { cancelSale, declareSale, forwardSale } from './declaring';
import {
  activityCatalog,
  activityGroups,
  activityPlan,
  aggregateSales,
  isUnder,
  saleRecord,
  salesOf,
  type Sale,
} from './sales';

function sales({ world, person, query }: Call): Sale[] {
  const within = isWithin(query);
  const statuses = query.list('statuses');
  return newestFirst(
    salesOf(world).filter(
      (sale) =>
        sale.uid === person.uid &&
        within(sale.time) &&
        (!statuses.length || statuses.includes(sale.status)) &&
        isUnder(sale, query.text('activityUId')),
    ),
  );
}

const declaration = {
  ActivityCode: text,
  ActorCode: id,
  Quantity: number,
  TransactionTime: time,
  Explanation: text,
  TransactionFieldValues: listOf(record({ Code: text, Value: text })),
  Code: text,
};

/** Sales and other activities that users report. */
export const declarations: Routes = {
  [`POST /api/${own}/ActivityTransactions/Last`]: (call) => page(sales(call).map(saleRecord), call.query),
  [`GET /api/${own}/Activities/Aggregated`]: (call) => aggregateSales(sales(call), call.query.text('activityUId')),
  [`GET /api/${own}/Activities/Param/{key}`]: ({ params }) => activityGroups(params.key ?? ''),
  'GET /api/Users/{user}/Activities/Param': () => activityGroups('ActivityPerformance'),
  'GET /api/Users/Current/Activities/Catalog'({ query }) {
    const found = activityCatalog().filter((activity) => matchesSearch(activity.Name, query.text('query')));
    return page(found, query);
  },

  'POST /api/Users/Current/ActivityTransactions': withBody(declaration, ({ world, me, body }) => {
    const { ActivityCode = '', Quantity = 0, TransactionTime = world.clock.now() } = body;
    const activity = activityPlan(ActivityCode);
    if (!activity || Quantity <= 0) {
      return refused('1', localized('Ürün ve adet girmelisin.', 'A product and a quantity are needed.'));
    }
    const former = body.Code && salesOf(world).find(({ code, uid }) => code === body.Code && uid === me.uid);
    if (former && former.status !== 'DEC') {
      return refused('1', localized('Bu işlem artık değiştirilemez.', 'This can no longer be changed.'));
    }
    const sale = declareSale(world, me, {
      activityUId: activity.uid,
      quantity: Quantity,
      time: TransactionTime,
      actorCode: body.ActorCode ?? null,
      explanation: body.Explanation,
      fields: body.TransactionFieldValues?.map(({ Code = '', Value = '' }) => ({ Code, Value })),
      code: body.Code,
    });
    return done({ Code: sale.code });
  }),
  'POST /api/Users/Current/ActivityPartyTransactions': withBody(
    { Code: text, PartyCode: text },
    ({ world, me, body }) =>
      body.Code && forwardSale(world, me, body.Code, body.PartyCode)
        ? done({ Code: body.Code })
        : refused('1', localized('Bu işlem yöneticine iletilemedi.', 'This could not be passed on to your manager.')),
  ),
  'DELETE /api/Users/Current/ActivityTransactions'({ world, me, query }) {
    if (!cancelSale(world, me, query.text('activityTransactionId'))) {
      throw new Refusal(400, '1', localized('Bu işlem silinemez.', 'This cannot be deleted.'));
    }
    return {};
  },
};
