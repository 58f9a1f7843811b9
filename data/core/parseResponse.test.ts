import { lastValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { get, getOrNull, getList, getPage } from './calls';
import { mockFetch } from './mockFetch';

it.each([
  ['a record', '{"Id":1,"Description":null,"Stat":{"End":null}}', { Id: 1, Stat: {} }],
  ['a list', '[{"Id":1,"Media":[null]},null]', [{ Id: 1, Media: [] }]],
  ['a chart with gaps', '{"Values":[1,null,3]}', { Values: [1, null, 3] }],
  ['an empty response', 'null', null],
])('handles nulls in %s', async (_what, text, expected) => {
  mockFetch(200, text);
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(expected);
});

it('throws for a refusal with status 200', async () => {
  const refusal = { IsError: true, ErrorCode: '9001', ErrorMessages: ['No'] };
  mockFetch(200, JSON.stringify(refusal));
  await expect(lastValueFrom(get('/api/Things')(null))).rejects.toMatchObject({ message: refusal });
});

it.each([
  ['a list', getList, '{}'],
  ['a page', getPage, '{}'],
  ['a page', getPage, '{"Data":"none"}'],
  ['a page', getPage, '"none"'],
])("throws if the response isn't %s", async (_what, row, text) => {
  mockFetch(200, text);
  await expect(lastValueFrom<unknown>(row('/api/Things')(null))).rejects.toThrow();
});

it.each(['{"PageNumber":1,"Data":null}', '{"PageNumber":1}'])('reads %s as a page without rows', async (text) => {
  mockFetch(200, text);
  expect(await lastValueFrom(getPage('/api/Things')(null))).toEqual({ PageNumber: 1, Data: [] });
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
