import { lastValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { get, getOrNull, getList, getPage } from './calls';
import { mockFetch } from './mockFetch';

it.each([
  ['a record without a text', '{"Id":1,"Description":null,"Stat":{"End":null}}', { Id: 1, Stat: {} }],
  ['a list with empty rows', '[{"Id":1,"Media":[null]},null]', [{ Id: 1, Media: [] }]],
  ['a chart with gaps', '{"Values":[1,null,3]}', { Values: [1, null, 3] }],
  ['nothing', 'null', null],
])('%s is read as what it holds', async (_what, text, expected) => {
  mockFetch(200, text);
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(expected);
});

it('a refusal that comes as a success is a failure', async () => {
  const refusal = { IsError: true, ErrorCode: '9001', ErrorMessages: ['No'] };
  mockFetch(200, JSON.stringify(refusal));
  await expect(lastValueFrom(get('/api/Things')(null))).rejects.toMatchObject({ message: refusal });
});

it.each([
  ['a list', getList, '{}'],
  ['a page', getPage, '{}'],
  ['a page', getPage, '{"Data":"none"}'],
  ['a page', getPage, '"none"'],
])('where %s belongs, anything else is a failure', async (_what, row, text) => {
  mockFetch(200, text);
  await expect(lastValueFrom<unknown>(row('/api/Things')(null))).rejects.toThrow();
});

it.each(['{"PageNumber":1,"Data":null}', '{"PageNumber":1}'])('%s is a page without rows', async (text) => {
  mockFetch(200, text);
  expect(await lastValueFrom(getPage('/api/Things')(null))).toEqual({ PageNumber: 1, Data: [] });
});

it('the first page once more is no further one', async () => {
  mockFetch(200, '{"PageNumber":1,"Data":[],"HasNext":true}');
  await expect(lastValueFrom(getPage('/api/Things')({ PageNumber: 2 }))).rejects.toThrow();
});

it('servers have three ways of saying that somebody has none', async () => {
  const ask = (status: number, text: string) => {
    mockFetch(status, text);
    return lastValueFrom(getOrNull('/api/Thing')(null));
  };
  expect([await ask(200, 'null'), await ask(204, ''), await ask(404, '{}')]).toEqual([null, null, null]);
  await expect(ask(500, '{}')).rejects.toThrow();
});
