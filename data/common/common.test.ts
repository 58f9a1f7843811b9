import { lastValueFrom } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createScreenStore } from '../core/store/createScreenStore';
import { mockFetch } from '../core/mockFetch';
import { myCommonAction, myCommonApi, myCommonReducer } from '.';

it("loads the user's own apps", async () => {
  const sent = mockFetch(200, '[{"AppId":7}]');
  const { userApps } = myCommonReducer;
  const store = createScreenStore({ currentInfo: { userApps } });
  store.dispatch(myCommonAction.loadCurrentUserApps.triggerWithName('currentInfo'));
  await vi.waitFor(() => expect(store.getState().currentInfo.userApps).toEqual([{ AppId: 7 }]));
  expect(sent.map(({ url }) => url)).toEqual([expect.stringMatching(/\/api\/Users\/Current\/Apps$/)]);
});

it('stores app, tenant and user of `loadAuthInfo`, and clears a missing one', () => {
  const { app, tenant, userInfo } = myCommonReducer;
  const store = createScreenStore({ currentInfo: { app, tenant, userInfo } });
  const { loadAuthInfo } = myCommonAction;
  const [App, Tenant, User] = [{ AppId: 7 }, { TenantId: 390 }, { PartyUId: 'u' }];
  store.dispatch(loadAuthInfo.successWithName('currentInfo', { App, Tenant, User }));
  expect(store.getState().currentInfo).toMatchObject({ app: App, tenant: Tenant, userInfo: User });
  store.dispatch(loadAuthInfo.successWithName('currentInfo', { App, User }));
  expect(store.getState().currentInfo).toMatchObject({ app: App, tenant: null, userInfo: User });
});

it.each([
  [200, '"b1"', 'b1'],
  [201, '7c1e-5a90', '7c1e-5a90'],
  [201, 'Created', 'failed'],
  [204, '', 'failed'],
])('only accepts an uploaded picture with its id: %i %s', async (status, text, expected) => {
  mockFetch(status, text);
  const upload = lastValueFrom(myCommonApi.uploadImage({ file: new FormData(), referenceType: 'user' }));
  expect(await upload.catch(() => 'failed')).toBe(expected);
});
