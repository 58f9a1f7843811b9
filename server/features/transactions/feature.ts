import { done, badRequest } from '../../answers';
import { withBody, text } from '../../checks';
import type { Feature } from '../../Feature';
import type { Routes } from '../../router';
import { personNamed } from '../../world/people';
import { featureState } from '../../world/World';
import { customers } from './customers';
import { declarations } from './declarations';
import { histories } from './histories';
import { approveSale, cancelSale, declareSale } from './declaring';
import { activityPlan, salesOf } from './sales';

const cardsOf = featureState(() => new Map<string, object>());

const cards: Routes = {
  'GET /api/Fundrix/UserCard': ({ world, me }) => cardsOf(world).get(me.uid) ?? null,
  'POST /api/Fundrix/UserCard': withBody(
    { MsisdnNumber: text, CardNumber: text, BarcodeNumber: text, ExpireNumber: text },
    ({ world, me, body }) => {
      cardsOf(world).set(me.uid, body);
      return done();
    },
  ),
};

export const transactions: Feature = {
  open: salesOf,
  routes: { ...declarations, ...histories, ...customers, ...cards },
  switches: {
    /** Adds an approved sale, with its effect on missions, rankings and points. */
    'sell?user=ayse&activity=a1&count=1'(world, query) {
      const { uid } = activityPlan(query.text('activity')) ?? badRequest('activity', 'the id of an activity');
      const sale = {
        activityUId: uid,
        quantity: query.count('count', 1, 1e6),
        time: world.clock.now(),
        actorCode: null,
      };
      approveSale(world, declareSale(world, personNamed(world.people, query.text('user')), sale));
    },
    /** Approves or refuses the user's latest declared sale. */
    'decide?user=ayse&approve=true'(world, query) {
      const { uid } = personNamed(world.people, query.text('user'));
      const sale =
        salesOf(world).findLast((one) => one.uid === uid && one.status === 'DEC') ??
        badRequest('user', 'a user with a declared sale');
      if (query.flag('approve')) approveSale(world, sale);
      else cancelSale(world, { uid }, String(sale.id));
      return { decided: sale.code };
    },
  },
};
