/*
 * Checks that responses are reduced to what the contract lists, and that requests outside it are
 * answered but reported. Two back ends run, because the form of empty values depends on the
 * tenant. The last part takes the examples from the documentation and compares their fields with
 * the contract's tables, so a change to one without the other fails.
 */
import { readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import type { Mission, PagedResult, Result } from '#/data/records';
import { runBackEnd } from '../testClient';
import { stripToContract } from './stripToContract';
import { fieldsOf, requests, rowType } from './tables';

const demo = runBackEnd();
const solvar = runBackEnd('Solvar');

test('returns details only if `expand` requests them', async () => {
  const token = await demo.signIn();
  const missions = async (expand = '') =>
    (await demo.get<PagedResult<Mission>>(`/api/Users/Current/Missions?groupId=7${expand}`, token)).Data;
  expect((await missions())[0]).not.toHaveProperty('Nodes');
  expect((await missions('&expand=Nodes'))[0]?.Nodes).not.toHaveLength(0);
});

test('omits unlisted fields, and logs each once', () => {
  const log = vi.mocked(console.log).mockClear();
  // `TenantId` is listed, but `Size` isn't. The second call has to strip it again without logging
  // it.
  const answer = () => stripToContract([{ TenantId: 1, Size: 5 }], '[Tenant]', { expand: [], emptyValue: null });
  expect([answer(), answer()]).toEqual([[{ TenantId: 1 }], [{ TenantId: 1 }]]);
  // The names already logged are kept as long as the module is loaded, so this fails if an earlier
  // test in this file omits `Tenant.Size`.
  expect(log.mock.calls).toEqual([[expect.stringMatching(/^Tenant\.Size .*server\/contract\/records\.txt/)]]);
});

test.each([
  [demo, { PageNumber: 1, HasNext: false }, 204],
  [solvar, { PageNumber: 1, HasNext: false, Data: null }, 404],
])('returns empty lists and missing missions in the way of each tenant', async ({ send, signIn }, page, status) => {
  const token = await signIn('can');
  expect((await send('GET', '/api/Users/Current/Goods/Last', { token })).body).toEqual(page);
  expect((await send('GET', '/api/Missions/Param/HomeMission', { token })).status).toBe(status);
});

test('answers requests that break the contract, and reports the violations', async () => {
  const { send, signIn, control } = demo;
  const token = await signIn();
  // Reading the violations also removes them, so this clears what sign-in and earlier tests have
  // left.
  await control('unknown');
  const note = { Tag: 'MOBILE', ReferenceKey: 7, ReferenceType: 'ScreenView', Page: 'Home' };
  // The requests run one after the other, which gives the reported lines the order expected below.
  const answers = [
    await send('GET', '/api/Users/Current/Missions?PageNumber=1&groupId=7&status=CON,NEW', { token }),
    await send('POST', '/api/Users/Current/Logger/Log', { token, body: note }),
  ];
  expect(answers.map(({ status }) => status)).toEqual([200, 200]);
  expect(await control('unknown')).toEqual([
    expect.stringMatching(/^GET \/api\/Users\/Current\/Missions: .* PageNumber, status = "NEW"/),
    expect.stringMatching(/Log: .* body\.ReferenceKey = 7, not text, body\.Page$/),
  ]);
  expect(await control('unknown')).toEqual([]);
});

// The first half of the documentation for tenants' servers is written to be copied.
const guide = readFileSync(new URL('../../docs/live-server.md', import.meta.url), 'utf8');
/**
 * Finds a line indented by four spaces with a method and a path, and takes the indented lines
 * below it as the JSON body. A blank line ends the example.
 */
const examples = [...guide.matchAll(/^ {4}([A-Z]+) (\/\S+)\n((?: {4}.+\n)+)/gm)];

/** Returns the fields of an example that the contract doesn't list, and those that it requires but the example lacks. */
function faultsIn(value: unknown, type: string): string[] {
  // Splits `page of Mission or none` into `page of` and `Mission`. Other types leave `kind`
  // undefined.
  const [, kind, wrapped = ''] = /^(page of|result with) (.*?)(?: or none)?$/.exec(type) ?? [];
  // The `Data` of a page is a list, so `Mission` becomes `[Mission]` for the next call.
  if (kind) return faultsIn((value as Result).Data, kind === 'page of' ? `[${wrapped}]` : wrapped);
  const ofRow = rowType(type);
  if (ofRow) return (value as unknown[]).flatMap((row) => faultsIn(row, ofRow));
  const fields = fieldsOf(type.replace(' or none', ''));
  // Types without fields, such as `text`, end the search: only names are compared, not values.
  if (!fields) return [];
  const record = value as Record<string, unknown>;
  const unlisted = Object.keys(record).filter((name) => !fields.some((field) => field.name === name));
  const others = fields.flatMap(({ name, type, isOptional, words }) => {
    if (name in record) return faultsIn(record[name], type);
    // Fields with `words` may be missing, because responses contain them only on request.
    return isOptional || words.length ? [] : [`no ${name}`];
  });
  return [...unlisted, ...others];
}

test.each(examples.map(([, method = '', path = '', body = '']) => [method, path, body] as const))(
  'documents a valid response to %s %s',
  (method, path, body) => {
    // `expect.fail` throws, so an example of an unlisted request fails with this message.
    const { answer } = requests.find(method, path)?.value ?? expect.fail('The contract has no such request.');
    expect(faultsIn(JSON.parse(body), answer)).toEqual([]);
  },
);
