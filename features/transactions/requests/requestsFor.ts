import type { ActionRecord } from '#/data/core';
import { filterAtFirst, SummaryType } from '../Place';
import { earnsFromTeam, lists, type Rule, totals, type View } from './rules';

/** The records that ask for what fits the view. */
function ask(rules: readonly Rule[], view: View): ActionRecord[] {
  const { userUId, period } = view;
  return rules
    .filter(({ when }) => !when || when(view))
    .map(({ own, member = own, payload, slice = 'currentInfo' }) => {
      const request = userUId ? member : own;
      const subject = { ...(userUId && { UserUId: userUId }), ...payload?.(view) };
      const { BeginTime, EndTime } = period;
      // Requests about forms spell their times differently.
      const times = { BeginTime, EndTime, beginTime: BeginTime, endTime: EndTime };
      return request.triggerWithName(slice, { ...times, ...subject });
    });
}

/** The list below the totals. */
export const listRequests = (view: View): ActionRecord[] => ask(lists[view.summaryType], view);

/** The totals of the opened activity's own activities. */
export const levelRequests = (view: View): ActionRecord[] => ask(totals.slice(0, 1), view);

const loadedAhead = [SummaryType.Missions, SummaryType.Rewards, SummaryType.Uploads];

/** Everything about a period and a person, with the lists that people turn to next. */
export function periodRequests(view: View): ActionRecord[] {
  // What a manager earns from the team fills the same list as rewards, and would give way to them.
  const isTaken = (summaryType: SummaryType) =>
    summaryType === SummaryType.Rewards && view.summaryType === SummaryType.Performance && earnsFromTeam(view);
  const ahead = loadedAhead
    .filter((summaryType) => summaryType !== view.summaryType && !isTaken(summaryType))
    .map((summaryType) => ({ ...view, summaryType, path: null, row: null, filter: filterAtFirst(summaryType) }));
  return [...ask(totals, view), ...ahead.flatMap(listRequests), ...listRequests(view)];
}
