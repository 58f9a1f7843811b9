import { describe, expect, it } from 'vitest';
import { traitsOf } from '#/config/traits';
import { appInfoOf, firstStep, isSessionOver, personIn, signedInRoute } from './startRules';

describe('a start', () => {
  const token = JSON.stringify({ access_token: 'a', refresh_token: 'r' });
  it.each([
    ['nothing is stored', null, null, null, null, 'signIn'],
    ['somebody has signed out', null, 'true', token, null, 'signIn'],
    ['the flag says something else', 'false', null, token, null, 'signIn'],
    ['the token is gone', 'true', null, null, null, 'signIn'],
    ['the token is damaged', 'true', null, '{"access', null, 'signIn'],
    ['the token cannot be renewed', 'true', null, '{"access_token":"a"}', null, 'signIn'],
    ['somebody is signed in', 'true', null, token, null, 'refresh'],
    ['somebody has signed on with the directory', 'true', 'true', token, null, 'refreshSignOn'],
    ['the same person changes the application', 'true', 'true', token, 'is_imp_app:1 imp_app_id:7', 'refresh'],
  ])('when %s', (_when, isLogin, isLoginWithSSO, stored, acrValues, step) => {
    expect(firstStep({ isLogin, isLoginWithSSO, token: stored }, acrValues).step).toBe(step);
  });

  it.each([
    ['Demo', null, { app_picture: 'a.png' }, 'Main'],
    ['PoC', null, { app_picture: '', tnt_picture: 't.png' }, 'Tenant'],
    ['PoC', null, {}, 'Main'],
    ['ZarelPVY', null, {}, 'AppSelect'],
    ['ZarelPVY', 'is_imp_app:1 imp_app_id:7', {}, 'Main'],
  ])('restores a session of %s with %j and %j on %s', (themeKey, acrValues, claims, route) => {
    expect(signedInRoute(traitsOf({ themeKey }), acrValues, appInfoOf(claims))).toBe(route);
  });

  it('knows whose view it is asked for', () => {
    const wishes = ['is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:25', 'is_imp_app:1 imp_app_id:25', null];
    expect(wishes.map(personIn)).toEqual(['u7', undefined, undefined]);
  });

  it.each([
    [{ message: { error: 'invalid_refresh_token' } }, true],
    [{ message: { error: 'server_error' } }, false],
    [new Error('Failed to fetch refresh_token'), false],
    [null, false],
  ])('takes %o for the end of the session: %s', (failure, isOver) => {
    expect(isSessionOver(failure)).toBe(isOver);
  });
});
