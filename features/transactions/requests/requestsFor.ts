import type { ActionRecord } from '#/data/core';
import { filterAtFirst, SummaryType } from '../Place';
import { earnsFromTeam, lists, type Rule, totals, type View } from './rules';

/** Returns the requests of all rules that apply to the view. */
function requestsOf(rules: readonly Rule[], view: View): ActionRecord[] {
  const { userUId, period } = view;
  return rules
    .filter(({ when }) => !when || when(view))
    .map(({ own, member = own, payload, slice = 'currentInfo' }) => {
      const request = userUId ? member : own;
      const subject = { ...(userUId && { UserUId: userUId }), ...payload?.(view) };
      const { BeginTime, EndTime } = period;
      // Requests for forms spell these fields in camel case.
      const times = { BeginTime, EndTime, beginTime: BeginTime, endTime: EndTime };
      return request.triggerWithName(slice, { ...times, ...subject });
    });
}

/** Returns the requests for the list below the totals. */
export const listRequests = (view: View): ActionRecord[] => requestsOf(lists[view.summaryType], view);

/** Returns the requests for the totals of the chosen type. What a manager earns from the team is a reward. */
export function totalRequests(view: View): ActionRecord[] {
  const isEarnings = view.summaryType === SummaryType.Performance && earnsFromTeam(view);
  const types = isEarnings ? [view.summaryType, SummaryType.Rewards] : [view.summaryType];
  return requestsOf(
    totals.filter(({ type }) => types.includes(type)),
    view,
  );
}

const prefetchedTypes = [SummaryType.Missions, SummaryType.Rewards, SummaryType.Uploads];

/** Returns all requests for a period and a user, including the lists that the user is likely to open next. */
export function periodRequests(view: View): ActionRecord[] {
  // Rewards fill the same slice as a manager's earnings from the team, and would replace them.
  const wouldReplaceEarnings = (summaryType: SummaryType) =>
    summaryType === SummaryType.Rewards && view.summaryType === SummaryType.Performance && earnsFromTeam(view);
  const prefetched = prefetchedTypes
    .filter((summaryType) => summaryType !== view.summaryType && !wouldReplaceEarnings(summaryType))
    .map((summaryType) => ({ ...view, summaryType, path: null, row: null, filter: filterAtFirst(summaryType) }));
  // Browsers send six requests at a time, so the visible list goes first.
  return [...listRequests(view), ...requestsOf(totals, view), ...prefetched.flatMap(listRequests)];
}
