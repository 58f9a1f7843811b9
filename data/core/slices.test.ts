import { describe, expect, it } from 'vitest';
import { adminOrganizationAction, adminOrganizationReducer } from '../admin';
import type { Paged } from './reducers';
import { handle_successPaged, handle_successPagedList } from './reducers';

type Page = Paged<string> | null;
const page = (PageNumber: number | string, ...Data: string[]): Page => ({ PageNumber, Data });
const record = (payload: unknown) => ({ type: '', payload }) as never;

describe('a paged list', () => {
  it.each([
    ['is replaced by page 1', page(2, 'a'), page(1, 'b'), page(1, 'b')],
    ['accepts a page number as text', page(2, 'a'), page('1', 'b'), page('1', 'b')],
    ['grows by a later page', page(1, 'a'), page(2, 'b'), page(2, 'a', 'b')],
    ['accepts a later page as the first one', null, page(2, 'b'), page(2, 'b')],
    ['is cleared by a response without rows', page(1, 'a'), { PageNumber: 2 }, null],
    ['is cleared by an empty response', page(1, 'a'), null, null],
  ])('%s', (_rule, state, payload, expected) => {
    const before = structuredClone([state, payload]);
    expect(handle_successPaged(state, record(payload))).toEqual(expected);
    // Other values may hold the same objects, so they must not change.
    expect([state, payload]).toEqual(before);
  });

  it('also grows if the value holds only the rows', () => {
    expect(handle_successPagedList(null, record(page(2, 'a')))).toEqual(['a']);
    expect(handle_successPagedList(['a'], record(page(2, 'b')))).toEqual(['a', 'b']);
    expect(handle_successPagedList(['a'], record(page(1, 'b')))).toEqual(['b']);
    expect(handle_successPagedList(['a'], record(null))).toBeNull();
  });

  it("keeps a response without rows for an administrator's users", () => {
    const { loadAppUsers } = adminOrganizationAction;
    const load = (state: unknown, payload: unknown) =>
      adminOrganizationReducer.appUsers(state as never, loadAppUsers.success(payload as never));
    const refused = { PageNumber: 1, HasNext: false };
    expect(load(load(undefined, refused), page(2, 'b'))).toEqual(page(2, 'b'));
    expect(load(undefined, refused)).toEqual(refused);
    expect(load(page(1, 'a'), page(2, 'b'))).toEqual(page(2, 'a', 'b'));
  });
});
