/*
 * Checks three behaviors through the merged exports of the index: the URL that a request builds,
 * the records that follow a change of the picture, and how the `user` reducer merges a later
 * response. The first two replace the network with `mockFetch`; the last calls the reducer
 * directly, without a request.
 */
import { lastValueFrom, of, toArray } from 'rxjs';
import { describe, expect, it } from 'vitest';
import { mockFetch } from '../core/mockFetch';
import { myOrganizationAction, myOrganizationApi, myOrganizationEpic, myOrganizationReducer } from '.';

describe('organization requests', () => {
  // The `$` at the end of a pattern also proves that nothing follows: the team's manager is asked
  // for with `Expand`, yet that URL must end without a query.
  it.each([
    ['all friends', () => myOrganizationApi.getFriends(), /\/api\/Friends$/],
    ['a page of friends', () => myOrganizationApi.getFriends({}), /\?pageNumber=1$/],
    [
      "a user's manager",
      () => myOrganizationApi.getOrganizationManager({ PartyUType: 'USR', UserUId: 'u', Expand: 'TIT' }),
      /\/Manager\/USR\/u\?expand=TIT$/,
    ],
    [
      "a team's manager",
      () => myOrganizationApi.getOrganizationManager({ PartyUType: 'GRP', UserUId: 'u', Expand: 'TIT' }),
      /\/Manager\/GRP\/u$/,
    ],
    [
      'a later page of a search',
      () => myOrganizationApi.getTeamMates({ PageNumber: 3, Query: 'ab' }),
      /\?PageNumber=3&Query=ab$/,
    ],
    ['the removal of the picture', () => myOrganizationApi.changeCurrentUserImage(null), /\/Image\/null$/],
    ['a picture without an id', () => myOrganizationApi.changeCurrentUserImage(''), /\/Image\/$/],
  ])('requests %s', (_name, call, expected) => {
    // The mock must be in place before `call()`. Nothing is awaited, so the request has to go out
    // synchronously to be in `sent` when the URL is compared.
    const sent = mockFetch();
    call();
    expect(sent[0]?.url).toMatch(expected);
  });
});

it.each([
  [200, ['SUCCESS', 'MYORGANIZATION/LOADCURRENTUSER/TRIGGER', 'MYCOMMON/LOADAUTHINFO/TRIGGER', 'FULFILL']],
  [500, ['FAILURE', 'FULFILL']],
])('refetches the user only after a successful change of the picture (status %i)', async (status, expected) => {
  mockFetch(status);
  const trigger = myOrganizationAction.changeCurrentUserImage.triggerWithName('currentInfo', 'p77');
  const records = await lastValueFrom(
    myOrganizationEpic.changeCurrentUserImage(of(trigger), { value: null }).pipe(toArray()),
  );
  // Shortens only the types of this request. The two follow-up triggers keep their full type,
  // because they belong to other actions.
  const types = records.map(({ type }) => type.replace('MYORGANIZATION/CHANGECURRENTUSERIMAGE/', ''));
  expect(types).toEqual(['REQUEST', ...expected]);
  expect(records.every(({ meta }) => meta?.name === 'currentInfo')).toBe(true);
});

it('keeps details of the user that a later response lacks', () => {
  const { user } = myOrganizationReducer;
  const { loadCurrentUser } = myOrganizationAction;
  const known = { PartyUId: 'u', ImageUrl: 'a', Group: { PartyUId: 'g' }, FieldValues: [{ Code: 'A', Value: '1' }] };
  const before = user(undefined, loadCurrentUser.success(known));
  // An empty list counts as an answer and replaces the known fields, while the absent `Group` is
  // taken over from `before`.
  expect(user(before, loadCurrentUser.success({ PartyUId: 'u', ImageUrl: 'b', FieldValues: [] }))).toEqual({
    ...known,
    ImageUrl: 'b',
    FieldValues: [],
  });
  expect(user(before, loadCurrentUser.success({ PartyUId: 'u', ImageUrl: 'a', Group: null }))).toEqual(known);
  expect(user(before, loadCurrentUser.success({ PartyUId: 'other' }))).toEqual({ PartyUId: 'other' });
  expect(user(before, loadCurrentUser.success(null))).toBeNull();
});
