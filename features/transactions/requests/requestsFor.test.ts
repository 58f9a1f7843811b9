import { expect, it } from 'vitest';
import { optionsOf } from '#/config/options';
import type { ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { type Place, type PointFilter, start, SummaryType } from '../Place';
import { listRequests, periodRequests, totalRequests } from './requestsFor';
import type { View } from './rules';

const period = { BeginTime: '2024-03-01T00:00:00', EndTime: '2024-04-01T00:00:00' };

interface ViewOptions extends Partial<Place> {
  themeKey?: string;
  userUId?: string;
  isManager?: boolean;
}
const view = ({ themeKey = 'Demo', userUId, isManager = false, ...place }: ViewOptions): View => ({
  ...start,
  ...place,
  period,
  userUId: userUId ?? null,
  isManager,
  tenant: optionsOf({ themeKey }),
});

/** Returns "LOADUSERREWARDTRANSACTIONS Type=CMN HasScore=true", without the period and the user. */
function describeRequest({ type, payload, meta }: ActionRecord): string {
  const times = /^(begin|end)time$/i;
  const fields = Object.entries(payload as object)
    .filter(([name, value]) => !times.test(name) && name !== 'UserUId' && value != null)
    .map(([name, value]) => `${name}=${value}`);
  const sliceName = meta?.name === 'currentInfo' ? [] : [`in ${meta?.name}`];
  return [type.split('/')[1], ...fields, ...sliceName].join(' ');
}

const { Performance, Missions, Rewards, Uploads, Expenses, Quizzes } = SummaryType;
const manager = { themeKey: 'Zarel', isManager: true };
const sum = { ...manager, summaryType: Performance, filter: 'ACT' as PointFilter };

it.each<[string, ViewOptions, string[]]>([
  ['the user’s own activities', {}, ['LOADCURRENTUSERLASTTRANSACTIONS Status=DEC,TRF,CMP,CNL']],
  [
    "a member's activities below an opened one",
    { userUId: 'u7', path: ['a10'] },
    ['LOADUSERLASTTRANSACTIONS ActivityUId=a10 Status=DEC,TRF,CMP,CNL'],
  ],
  ['earnings grouped by product', sum, ['LOADUSERSCOREAGGREGATED rootTransactionType=ACT']],
  ['earnings grouped by every source', { ...sum, filter: 'group' }, ['LOADUSERSCOREAGGREGATED']],
  ["a member's earnings, which are never grouped", { ...sum, userUId: 'u7' }, ['LOADUSERREWARDTRANSACTIONS Type=CMN']],
  [
    'earnings without points',
    { ...manager, row: 'a1', filter: false },
    ['LOADCURRENTUSERREWARDTRANSACTIONS Type=a1 HasScore=false'],
  ],
  ['missions of a kind', { summaryType: Missions, row: 'IND' }, ['LOADCURRENTUSERMISSIONTRANSACTIONS Type=IND']],
  [
    'badges and goods',
    { themeKey: 'Dunmar', summaryType: Rewards, filter: true },
    ['LOADCURRENTUSERREWARDTRANSACTIONS Type=BDG,GDS HasScore=true'],
  ],
  [
    "a member's goods",
    { themeKey: 'Dunmar', summaryType: Rewards, row: 'GDS', filter: null, userUId: 'u7' },
    ['LOADUSERREWARDTRANSACTIONS Type=GDS'],
  ],
  ["a member's badges", { summaryType: Rewards, filter: null, userUId: 'u7' }, ['LOADUSERREWARDTRANSACTIONS Type=BDG']],
  [
    'uploads',
    { summaryType: Uploads, filter: true },
    ['LOADCURRENTUSEREXTERNALTRANSACTIONS Type=SCORE HasScore=true', 'LOADCURRENTUSERSCORETRANSACTIONS'],
  ],
  ['card payments', { ...manager, summaryType: Expenses }, ['LOADCURRENTUSERFUNDRIXTRANSACTIONS']],
  [
    'orders, including those in the sister app',
    { themeKey: 'DunmarIfa', summaryType: Expenses },
    ['LOADCURRENTUSERORDERTRANSACTIONS Type=BRELLIUM', 'LOADCURRENTUSERORDERTRANSACTIONS Type=TALQORA in talqoraInfo'],
  ],
  ['quizzes of a kind', { summaryType: Quizzes, row: 'DUEL' }, ['LOADCURRENTUSERFORMSPRIZESCORES formUType=DUEL']],
])('requests %s', (_what, options, requests) => {
  expect(listRequests(view(options)).map(describeRequest)).toEqual(requests);
});

it('requests the visible list first', () => {
  const missions = view({ summaryType: Missions });
  expect(periodRequests(missions)[0]).toEqual(listRequests(missions)[0]);
});

it("requests the rewards with the totals of a manager's earnings, which are among them", () => {
  const requests = [myMechanicAction.loadCurrentUserActivityDetails, myMechanicAction.loadAggregatedRewards];
  expect(totalRequests(view(manager)).map(({ type }) => type)).toEqual(requests.map(({ TriggerType }) => TriggerType));
});

it('does not prefetch rewards, which would replace the earnings from a team', () => {
  const requests = periodRequests(view(manager)).map(describeRequest);
  expect(requests.filter((request) => /REWARDTRANSACTIONS|SCOREAGGREGATED/.test(request))).toEqual([
    'LOADUSERSCOREAGGREGATED',
  ]);
});

it('sends the id of a viewed member with every request', () => {
  for (const themeKey of ['Demo', 'Dunmar', 'Zarel', 'Velmora']) {
    const requests = periodRequests(view({ themeKey, userUId: 'u7', isManager: true }));
    expect(requests.length).toBeGreaterThan(8);
    for (const { payload } of requests) expect(payload).toMatchObject({ UserUId: 'u7', ...period });
  }
});
