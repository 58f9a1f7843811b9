/*
 * Loads the users of the current app page by page and keeps the result for the store.
 * `defineDomain` derives constants, actions and epics from the one API call, and the reducer
 * listens to the action that comes out of it.
 */
import type { ActionRecord } from '../core/actions';
import { getPage, asQuery } from '../core/calls';
import { defineDomain } from '../core/domain';
import { handle_successPaged, on, reducer } from '../core/reducers';
import type { PagedResult, User } from '../records';

// Still empty, but exported like every domain.
export const adminCommonConst = {};
export const adminCommonAction = {};
export const adminCommonApi = {};
export const adminCommonEpic = {};
export const adminCommonReducer = {};

interface AppUsersQuery {
  PageNumber?: number;
  Query?: string;
  Extend?: string;
  orderBy?: string;
}

// `core/calls.ts` explains the notation of query strings.
const appUsers = getPage<AppUsersQuery, User>(
  '/api/Apps/Current/Users',
  'pageNumber=PageNumber query=Query expand=Extend orderBy',
);

/**
 * A page number that is missing or 0 becomes 1. Spreading null or undefined adds nothing, so a
 * call without a payload asks for the first page.
 */
export const adminOrganizationApi = {
  getAppUsers: asQuery((payload: AppUsersQuery | null | void) =>
    appUsers({ ...payload, PageNumber: payload?.PageNumber || 1 }),
  ),
};

const domain = defineDomain('ADMINORGANIZATION', { loadAppUsers: adminOrganizationApi.getAppUsers }, {});

export const adminOrganizationConst = domain.consts;
export const adminOrganizationAction = domain.actions;
export const adminOrganizationEpic = domain.epics;

type Users = PagedResult<User> | null;

/** Like `handle_successPaged`, but keeps a response without rows. */
function pagedParties(state: Users, record: ActionRecord<PagedResult<User>>): Users {
  // Without `Data`, the payload itself replaces the state, and a missing payload empties it to
  // null.
  return record.payload?.Data ? handle_successPaged(state, record) : (record.payload ?? null);
}

export const adminOrganizationReducer = {
  appUsers: reducer<Users>(null, on(pagedParties, domain.actions.loadAppUsers)),
};
