import type { PagedResult } from '../records';
import type { ActionRecord } from './actions';
import { withPage } from './subjectOf';

export type AnyPage = Partial<PagedResult<unknown>>;

/** Copies of a page keep this, so a list can go on wherever its pages have been put together. */
const askedWith = Symbol('asked with');
type Asked = AnyPage & { [askedWith]?: ActionRecord };

/** A page that remembers which trigger has brought it. Anything else stays as it is. */
export function rememberingTrigger(answer: unknown, trigger: ActionRecord): unknown {
  if (typeof answer !== 'object' || answer === null || !('PageNumber' in answer)) return answer;
  const { HasNext, Data } = answer as AnyPage;
  // A page without rows is the last one, whatever it says.
  return { ...answer, HasNext: HasNext && !!Data?.length, [askedWith]: trigger };
}

/** What asks for another page of the same list, with the words that have brought this one. */
export function triggerFor(page: AnyPage, number: number): ActionRecord | null {
  const trigger = (page as Asked)[askedWith];
  return trigger ? { ...trigger, payload: withPage(trigger.payload, number) } : null;
}

const followed = new WeakSet<ActionRecord>();

/** While somebody is further down in a list of several pages, its rows stay. */
export function keepPlace(page: AnyPage, isFurtherDown: boolean): void {
  const trigger = (page as Asked)[askedWith];
  if (!trigger) return;
  if (isFurtherDown && Number(page.PageNumber) > 1) followed.add(trigger);
  else followed.delete(trigger);
}

export const isFollowed = (trigger: ActionRecord): boolean => followed.has(trigger);
