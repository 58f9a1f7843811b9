import { expect, it, vi } from 'vitest';
import { myAuthAction } from '#/data/auth';
import { createScreenStore } from '#/data/core';
import { mockFetch } from '#/data/core/mockFetch';
import { passwordRefusalAlert } from './passwordRefusalAlert';

const grant = { client_id: 'app', client_secret: '', grant_type: 'password', scope: '', username: 'u', password: 'p' };

it.each([
  [400, '{"error":"invalid_grant"}', 'account_or_password_error'],
  [400, '{"error":"invalid_username_or_password"}', 'account_or_password_error'],
  [401, '', 'account_or_password_error'],
  [403, '<html>', 'account_or_password_error'],
  [404, '', 'account_or_password_error'],
  [422, '', 'account_or_password_error'],
  [423, '', 'login_too_many_attempts'],
  [429, '{"error":"invalid_grant"}', 'login_too_many_attempts'],
  [500, '{"error":"invalid_grant"}', 'dialog_error_occurred'],
  [0, '', 'dialog_error_occurred'],
])('explains a failed sign-in with status %i and "%s"', async (status, body, text) => {
  if (status) mockFetch(status, body);
  else vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const result = await createScreenStore({ currentInfo: {} })
    .in('currentInfo')
    .sendSilently(myAuthAction.loginUser, grant);
  expect(passwordRefusalAlert(result.isSuccess ? null : result.refusal).text).toBe(text);
});
