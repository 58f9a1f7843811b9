import { nextId } from '../../lists';
import { nameOf, type Person } from '../../world/people';
import { localized } from '../../world/texts';
import type { World } from '../../world/World';
import { sendMessage } from '../messages/messages';
import type { Figure } from '../missions/plans';
import { countActivity } from '../missions/progress';
import { bookSale, salesOf, type Sale } from './sales';

const count = (world: World, { uid, activityUId, time }: Sale, amount: Partial<Figure>) =>
  countActivity(world, uid, activityUId, amount, time);

/** Adds or changes a reported sale. It awaits approval, but already counts in missions as declared. */
export function declareSale(
  world: World,
  person: Person,
  sale: Omit<Sale, 'id' | 'uid' | 'status' | 'code'> & { code?: string },
): Sale {
  const known = salesOf(world).find((one) => one.code === sale.code && one.uid === person.uid && one.status === 'DEC');
  if (known) {
    count(world, known, { declared: -known.quantity });
    Object.assign(known, sale);
    count(world, known, { declared: known.quantity });
    return known;
  }
  const id = nextId(salesOf(world));
  const made: Sale = { ...sale, id, code: `S${10_000 + id}`, uid: person.uid, status: 'DEC' };
  salesOf(world).push(made);
  count(world, made, { declared: made.quantity });
  return made;
}

/** Notifies a manager of a sale to approve. Returns false if there is no such sale or manager. */
export function forwardSale(world: World, person: Person, code: string, managerCode?: string): boolean {
  const sale = salesOf(world).find((one) => one.code === code && one.uid === person.uid && one.status === 'DEC');
  const manager = world.people.all.find((one) => one.userName === managerCode && one.roles.includes('MNG'));
  if (!sale || !manager) return false;
  const text = localized(
    `${nameOf(person)} bir satış için onayını bekliyor.`,
    `${nameOf(person)} is waiting for you to approve a sale.`,
  );
  sendMessage(world, {
    kind: 'notification',
    uid: manager.uid,
    name: localized('Onay bekleyen satış', 'A sale to approve'),
    text,
  });
  return true;
}

/** Counts the sale as earned and books its points. */
export function approveSale(world: World, sale: Sale): void {
  const person = world.people.byUId.get(sale.uid);
  if (!person || sale.status !== 'DEC') return;
  sale.status = 'CMP';
  count(world, sale, { declared: -sale.quantity, earned: sale.quantity });
  bookSale(world, sale, world.clock.now());
}

export function cancelSale(world: World, person: Pick<Person, 'uid'>, id: string): boolean {
  const sale = salesOf(world).find((one) => String(one.id) === id && one.uid === person.uid && one.status === 'DEC');
  if (!sale) return false;
  sale.status = 'CNL';
  count(world, sale, { declared: -sale.quantity });
  return true;
}
