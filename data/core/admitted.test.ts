/*
 * Checks what the calls make of a response body. The status is 200 throughout, so the body alone
 * decides between data and failure.
 */
import { lastValueFrom } from 'rxjs';
import { expect, it } from 'vitest';
import { get, getList, getPage } from './calls';
import { recordRequests } from './recordRequests';

// `Media` loses its null and ends up empty, but `[1, null, 3]` stays whole, because a list is
// filtered only if its entries are all null or objects.
it.each([
  ['a list with empty rows', '[{"Id":1,"Media":[null]},null]', [{ Id: 1, Media: [] }]],
  ['a chart with gaps', '{"Values":[1,null,3]}', { Values: [1, null, 3] }],
  ['nothing', 'null', null],
])('%s is read as what it holds', async (_what, text, expected) => {
  recordRequests(200, text);
  expect(await lastValueFrom(get('/api/Things')(null))).toEqual(expected);
});

it('a refusal that comes as a success is a failure', async () => {
  const refusal = { IsError: true, ErrorCode: '9001', ErrorMessages: ['No'] };
  recordRequests(200, JSON.stringify(refusal));
  await expect(lastValueFrom(get('/api/Things')(null))).rejects.toMatchObject({ message: refusal });
});

// Valid JSON isn't enough here: an object in place of a list, or text in place of a page's rows,
// must reject.
it.each([
  ['a list', getList, '{}'],
  ['a page', getPage, '{}'],
  ['a page', getPage, '{"Data":"none"}'],
  ['a page', getPage, '"none"'],
])('where %s belongs, anything else is a failure', async (_what, row, text) => {
  recordRequests(200, text);
  await expect(lastValueFrom<unknown>(row('/api/Things')(null))).rejects.toThrow();
});

it('a page without rows is one', async () => {
  recordRequests(200, '{"Data":null}');
  expect(await lastValueFrom(getPage('/api/Things')(null))).toEqual({ Data: null });
});
