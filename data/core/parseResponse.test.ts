import { readFileSync } from 'node:fs';
import { lastValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { get, getOrNull, getList, getPage } from './calls';
import { mockFetch } from './mockFetch';
import { handle_successPaged } from './reducers';

it.each([
  ['a record', '{"Id":1,"Description":null,"Stat":{"End":null}}', { Id: 1, Stat: {} }],
  ['a list', '[{"Id":1,"Media":[null]},null]', [{ Id: 1, Media: [] }]],
  ['a record with an unset date', '{"Code":"0001-12-3456","EndTime":"0001-01-01T00:00:00"}', { Code: '0001-12-3456' }],
  ['a page with {} for null', '{"Data":[{},{"Id":1,"Nodes":{},"Stat":{"End":null}}]}', { Data: [{ Id: 1, Stat: {} }] }],
  ['a chart with gaps', '{"Values":[1,null,3]}', { Values: [1, null, 3] }],
  [
    'a page with "" and [] for null',
    '{"Data":[{"Id":1,"Nodes":"","Stat":[],"Name":[],"Tasks":[]}]}',
    { Data: [{ Id: 1, Tasks: [] }] },
  ],
  ['an empty response', 'null', null],
])('handles missing values in %s', async (_what, text, expected) => {
  mockFetch(200, text);
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(expected);
});

it.each([
  [
    'texts of digits',
    '{"Id":7,"Name":2024,"MediaUrl":5,"Score":10}',
    { Id: 7, Name: '2024', MediaUrl: '5', Score: 10 },
  ],
  [
    'numbers',
    '{"Score":"12,5","Rank":"3","PostCount":"","GrowingRate":"0.00","PrizeValue":"1.5","Code":"12","Value":"12"}',
    { Score: 12.5, Rank: 3, GrowingRate: 0, PrizeValue: 1.5, Code: '12', Value: '12' },
  ],
  [
    'settings',
    '[{"Code":"a","Value":1},{"Code":"b","Value":true},{"Name":"c","Value":1}]',
    [
      { Code: 'a', Value: '1' },
      { Code: 'b', Value: 'true' },
      { Name: 'c', Value: 1 },
    ],
  ],
  ['lists with one row', '{"Nodes":{"Id":1},"Data":{"Id":2}}', { Nodes: [{ Id: 1 }], Data: { Id: 2 } }],
  ['lists with one id', '{"CorrectOptions":"11","OptionIds":[7]}', { CorrectOptions: ['11'], OptionIds: [7] }],
  ['booleans', '{"IsJoin":"0","IsHidden":"False","IsCorrect":1}', { IsJoin: false, IsHidden: false, IsCorrect: true }],
  ['seconds since 1970', '{"EndTime":1700000000}', { EndTime: '2023-11-14T22:13:20.000Z' }],
  ['milliseconds since 1970', '{"EndTime":1700000000000}', { EndTime: '2023-11-14T22:13:20.000Z' }],
  ['the latest time, in seconds', '{"EndTime":253402300799}', { EndTime: '9999-12-31T23:59:59.000Z' }],
  ['unset times in seconds', '{"EndTime":0,"WinTime":-62135596800}', {}],
  [
    'ambiguous and unset times',
    '{"EndTime":"05.03.2026 10:00","WinTime":"0000-00-00 00:00:00","Code":"0001-12-15"}',
    { Code: '0001-12-15' },
  ],
])('corrects the type of %s', async (_what, text, expected) => {
  mockFetch(200, text);
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(expected);
});

it('keeps all numbers and lists of the contract', async () => {
  const contract = readFileSync(new URL('../../server/contract/records.txt', import.meta.url), 'utf8');
  const fields = Array.from(contract.matchAll(/(\w+)\??: (number|integer|\[)/g), ([, name = '', type]) => [
    name,
    type === '[' ? [] : 1,
  ]);
  expect(fields).toEqual(
    expect.arrayContaining([
      ['Rank', 1],
      ['Nodes', []],
    ]),
  );
  const record: unknown = Object.fromEntries(fields);
  mockFetch(200, JSON.stringify(record));
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(record);
});

it.each([true, 1, 'true'])('throws for a refusal with status 200 and the IsError %j', async (IsError) => {
  const refusal = { IsError, ErrorCode: '9001', ErrorMessages: ['No'] };
  mockFetch(200, JSON.stringify(refusal));
  await expect(lastValueFrom(get('/api/Things')(null))).rejects.toMatchObject({ message: refusal });
});

it.each([
  ['a list', getList, 200, '{}'],
  ['a list', getList, 200, ''],
  ['a list', getList, 200, '<!DOCTYPE html>'],
  ['a list', getList, 200, '{"IsError":true}'],
  ['a list', getList, 404, 'null'],
  ['a page', getPage, 200, '{}'],
  ['a page', getPage, 200, '{"Data":"none"}'],
  ['a page', getPage, 200, '"none"'],
  ['a page', getPage, 200, '{"IsError":true,"Data":null}'],
  ['a page', getPage, 500, 'null'],
])("throws if the response isn't %s: %i %s", async (_what, query, status, text) => {
  mockFetch(status, text);
  await expect(lastValueFrom<unknown>(query('/api/Things')(null))).rejects.toThrow();
});

it.each([
  [200, 'null'],
  [200, '""'],
  [204, ''],
])('reads the response "%i %s" as a list without rows', async (status, text) => {
  mockFetch(status, text);
  expect(await lastValueFrom(getList('/api/Things')(null))).toEqual([]);
});

it.each([
  [200, '{"PageNumber":2,"Data":null}'],
  [200, '{"PageNumber":2}'],
  [200, '{"Data":null}'],
  [200, '{"Data":""}'],
  [200, 'null'],
  [204, ''],
])('reads the response "%i %s" as a page without rows', async (status, text) => {
  mockFetch(status, text);
  expect(await lastValueFrom(getPage('/api/Things')({ PageNumber: 2 }))).toEqual({ PageNumber: 2, Data: [] });
});

it('reads a record in place of the rows as the only row of a page', async () => {
  mockFetch(200, '{"PageNumber":1,"Data":{"Id":1}}');
  expect(await lastValueFrom(getPage('/api/Things')(null))).toEqual({ PageNumber: 1, Data: [{ Id: 1 }] });
});

it('keeps the rows of a list if its next page is null', async () => {
  mockFetch(200, 'null');
  const next = await lastValueFrom(getPage<object, number>('/api/Things')({ PageNumber: 2 }));
  const stored = { PageNumber: 1, Data: [1, 2] };
  expect(handle_successPaged(stored, { type: '', payload: next })).toMatchObject({ Data: [1, 2] });
});

it('throws if page 1 comes again instead of page 2', async () => {
  mockFetch(200, '{"PageNumber":1,"Data":[],"HasNext":true}');
  await expect(lastValueFrom(getPage('/api/Things')({ PageNumber: 2 }))).rejects.toThrow();
});

it('returns null if a record is missing (null, 204 or 404)', async () => {
  const load = (status: number, text: string) => {
    mockFetch(status, text);
    return lastValueFrom(getOrNull('/api/Thing')(null));
  };
  expect([await load(200, 'null'), await load(204, ''), await load(404, '{}')]).toEqual([null, null, null]);
  await expect(load(500, '{}')).rejects.toThrow();
});
