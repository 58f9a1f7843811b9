import { describe, expect, it } from 'vitest';
import { optionsOf } from '#/config/options';
import { SignOnError } from '#/platform/openIdConnect';
import { appInfoOf, firstStep, isSessionOver, impersonatedUserId, languageOf, signedInRoute } from './startRules';

describe('startRules', () => {
  const token = JSON.stringify({ access_token: 'a', refresh_token: 'r' });
  it.each([
    ['nothing is stored', null, null, null, 'signIn'],
    ['the user has signed out', null, 'true', token, 'signIn'],
    ['the flag has another value', 'false', null, token, 'signIn'],
    ['the token is missing', 'true', null, null, 'signIn'],
    ['the token is damaged', 'true', null, '{"access', 'signIn'],
    ['there is no refresh token', 'true', null, '{"access_token":"a"}', 'signIn'],
    ['the user is signed in', 'true', null, token, 'refresh'],
    ['the user has used a single sign-on', 'true', 'true', token, 'refreshSignOn'],
  ])('finds the next step if %s', (_when, isLogin, isLoginWithSSO, stored, step) => {
    expect(firstStep({ isLogin, isLoginWithSSO, token: stored }).step).toBe(step);
  });

  it.each([
    ['Demo', null, { app_picture: 'a.png' }, 'Main'],
    ['PoC', null, { app_picture: '', tnt_picture: 't.png' }, 'Tenant'],
    ['PoC', null, {}, 'Main'],
    ['ZarelPVY', null, {}, 'AppSelect'],
    ['ZarelPVY', 'is_imp_app:1 imp_app_id:7', {}, 'Main'],
  ])('restores a session of %s with %j and %j on %s', (themeKey, acrValues, claims, route) => {
    expect(signedInRoute(optionsOf({ themeKey }), acrValues, appInfoOf(claims))).toBe(route);
  });

  it.each([
    [{ locale: 'tr-TR' }, 'tr'],
    [{ locale: 'tr_TR', tnt_locale: 'en' }, 'tr'],
    [{ locale: 'EN' }, 'en'],
    [{ locale: ['en-GB', 'en-GB'] }, 'en'],
    [{ locale: 'de-DE', tnt_locale: 'en-US' }, 'en'],
    [{ locale: '', tnt_locale: 'TR' }, 'tr'],
    [{ locale: 'de-DE' }, undefined],
    [{}, undefined],
    [null, undefined],
  ])('finds the language in the claims %j: %s', (claims, language) => {
    expect(languageOf(claims)).toBe(language);
  });

  it('finds the id of the impersonated user', () => {
    const acrValues = ['is_imp_sub:1 imp_sub:u7 is_imp_app:1 imp_app_id:25', 'is_imp_app:1 imp_app_id:25', null];
    expect(acrValues.map(impersonatedUserId)).toEqual(['u7', undefined, undefined]);
  });

  it.each([
    [{ message: { error: 'invalid_refresh_token' } }, true],
    [{ message: { error: 'invalid_grant' } }, true],
    [new SignOnError('invalid_grant'), true],
    [{ message: { error: 'access_denied' } }, false],
    [{ message: { error: 'server_error' } }, false],
    [new Error('Failed to fetch refresh_token'), false],
    [null, false],
  ])('treats %o as the end of the session: %s', (failure, isOver) => {
    expect(isSessionOver(failure)).toBe(isOver);
  });
});
