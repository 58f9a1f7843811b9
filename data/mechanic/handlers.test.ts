/*
 * Feeds series of responses to the handlers and compares the state they leave behind.
 * `storedAfter` passes each result on as the state for the next payload, then shortens the final
 * state to pairs of a key and its row names. `page` gives its rows the ids of missions, forms and
 * rewards alike, so one response suits the handlers of all three. Missions and forms share a table
 * of cases, and their differences have a test of their own. Kudos, transactions and market groups
 * are checked by calling their handlers directly.
 */
import { describe, expect, it } from 'vitest';
import type { ActionRecord } from '../core/actions';
import type { Paged } from '../core/reducers';
import {
  handle_successActivityTransactions,
  handle_successForms,
  handle_successKudos,
  handle_successMarketGroups,
  handle_successMissions,
  handle_successRewards,
} from './handlers';

/**
 * `Key` is unknown because missions and forms use text such as "7_CON", while rewards use the bare
 * group id.
 */
type State = { Key: unknown; Value: { Data?: { Name: string }[] } | null }[] | null;
type Merge = (state: State, record: ActionRecord) => State;

/** Returns the names of the stored rows by key, or null for a group without a page. */
function storedAfter(merge: unknown, responses: unknown[], start: State = []) {
  // The handlers tested through this function read only `payload`, so the type of the record
  // doesn't matter.
  const state = responses.reduce<State>((current, payload) => (merge as Merge)(current, { type: '', payload }), start);
  // A null `Value` stays null, while a page without rows becomes an empty text. The cases rely on
  // this difference.
  return state && state.map(({ Key, Value }) => [Key, Value && (Value.Data ?? []).map((row) => row.Name).join('')]);
}

/** A page of a group. Each letter of `names` becomes a row. */
const page = (group: number, status: string, PageNumber: number, names: string, HasNext = true) => ({
  PageNumber,
  HasNext,
  Data: [...names].map((Name) => ({
    Name,
    Status: status,
    MissionGroupId: group,
    FormGroupId: group,
    RewardGroupId: group,
  })),
});
const groups = [7, 9].map((id) => ({ MissionGroupId: id, FormGroupId: id, RewardGroupId: id }));
/**
 * Without a first row there is no group id, so a handler can't tell which group this page belongs
 * to.
 */
const empty = (PageNumber: number) => ({ PageNumber, Data: [] });
const first = page(7, 'CON', 1, 'ab');

describe.each([
  ['missions', handle_successMissions],
  ['forms', handle_successForms],
])('pages of %s', (_kind, merge) => {
  // A first page turns the key "7_" into "7_CON" in place. A page with status "APV" matches
  // neither "7_CON" nor "7_", so it is added at the end. Page 2 sent twice is stored once because
  // 2 is not less than 2, but page 1 replaces whatever was there.
  it.each([
    [
      'groups without pages',
      [groups],
      [
        ['7_', null],
        ['9_', null],
      ],
    ],
    [
      'the first page',
      [groups, first],
      [
        ['7_CON', 'ab'],
        ['9_', null],
      ],
    ],
    [
      'a later page',
      [groups, first, page(7, 'CON', 2, 'c')],
      [
        ['7_CON', 'abc'],
        ['9_', null],
      ],
    ],
    ['the same page again', [first, page(7, 'CON', 2, 'c'), page(7, 'CON', 2, 'c')], [['7_CON', 'abc']]],
    ['the first page again', [first, page(7, 'CON', 2, 'c'), page(7, 'CON', 1, 'x')], [['7_CON', 'x']]],
    [
      'a page with another status',
      [first, page(7, 'APV', 1, 'x')],
      [
        ['7_CON', 'ab'],
        ['7_APV', 'x'],
      ],
    ],
    [
      'a page of an unknown group',
      [groups, page(5, 'CON', 1, 'x')],
      [
        ['7_', null],
        ['9_', null],
        ['5_CON', 'x'],
      ],
    ],
    ['an empty later page', [first, empty(2)], [['7_CON', 'ab']]],
    [
      'the groups again',
      [first, groups],
      [
        ['7_', null],
        ['9_', null],
      ],
    ],
  ])('handles %s', (_rule, responses, expected) => {
    expect(storedAfter(merge, responses)).toEqual(expected);
  });

  it('ignores pages before the groups are loaded', () => {
    expect(storedAfter(merge, [first], null)).toBeNull();
    expect(storedAfter(merge, [groups], null)).toHaveLength(2);
  });
});

it('clears the forms, but not the missions, after an empty first page', () => {
  expect(storedAfter(handle_successMissions, [first, empty(1)])).toEqual([['7_CON', 'ab']]);
  expect(storedAfter(handle_successMissions, [first, null])).toEqual([['7_CON', 'ab']]);
  // Forms lose the rows of every stored page, whereas group 9 stays null because it never had a
  // page.
  expect(storedAfter(handle_successForms, [groups, first, empty(1)])).toEqual([
    ['7_CON', ''],
    ['9_', null],
  ]);
  // A null response drops the page itself but keeps the key.
  expect(storedAfter(handle_successForms, [first, null])).toEqual([['7_CON', null]]);
});

// Rewards merge more strictly: a later page counts only while the stored one has `HasNext`, page 1
// doesn't restart a stored list, and unknown groups are not added.
it.each([
  [
    'a later page',
    [groups, page(7, '', 1, 'a'), page(7, '', 2, 'b')],
    [
      [7, 'ab'],
      [9, null],
    ],
  ],
  [
    'a page after the last one',
    [groups, page(7, '', 1, 'a', false), page(7, '', 2, 'b')],
    [
      [7, 'a'],
      [9, null],
    ],
  ],
  [
    'the first page again',
    [groups, page(7, '', 1, 'a'), page(7, '', 1, 'x')],
    [
      [7, 'a'],
      [9, null],
    ],
  ],
  [
    'a page of an unknown group',
    [groups, page(5, '', 1, 'x')],
    [
      [7, null],
      [9, null],
    ],
  ],
  ['an empty response', [groups, null], null],
])('merges pages of rewards: %s', (_rule, responses, expected) => {
  expect(storedAfter(handle_successRewards, responses)).toEqual(expected);
});

// A missing number becomes NaN. For kudos, NaN !== 1 is true, so the rows are appended. For
// transactions, NaN > 1 is false, so they are replaced.
it('appends a page without a number to kudos, but replaces transactions', () => {
  const stored: Paged<string> = { PageNumber: 1, Data: ['a'] };
  const record = (payload: Paged<string>) => ({ type: '', payload });
  expect(handle_successKudos(stored, record({ Data: ['b'] }))).toEqual({ Data: ['a', 'b'] });
  expect(handle_successActivityTransactions(stored, record({ Data: ['b'] }))).toEqual({ Data: ['b'] });
  expect(handle_successKudos(stored, record({ PageNumber: 2 }))).toEqual({ PageNumber: 2, Data: ['a'] });
  // With nothing stored, the page is kept as it came, without an added `Data`.
  expect(handle_successKudos(null, record({ PageNumber: 2 }))).toEqual({ PageNumber: 2 });
});

it('marks badge groups among the groups of goods', () => {
  const response = [
    { RewardGroupId: 1, RewardUType: 'BDG', Name: 'Yaz' },
    { RewardGroupId: 2, RewardUType: 'GDS', Name: 'Kupa' },
  ];
  const names = handle_successMarketGroups([], { type: '', payload: response })?.map((group) => group.Name);
  expect(names).toEqual(['Yaz Rozetleri', 'Kupa']);
  // A missing payload gives an empty list; null results only from `meta.clearing`.
  expect(handle_successMarketGroups([], { type: '' })).toEqual([]);
});
