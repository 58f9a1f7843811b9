/*
 * Answers general requests about the signed-in user, the tenant's apps, units, periods, contact
 * channels and configuration. Some answers are fixed lists, the others are read from the world.
 * Two helpers derive the tenant and the app from the claims of the token, so that handlers agree
 * on both. Saving field values changes the user's own record in memory.
 */
import type { AuthInfo, UserFieldValue } from '#/data/records';
import { Refusal, type Call, type Routes } from '../router';
import { tenantIn } from '../tenants';
import { timeText } from '../world/clock';
import { lastPeriods, periodKinds } from '../world/periods';
import { userRecord } from '../world/people';

export function tenantOfCall(call: Call) {
  return tenantIn(call.world, call.claims?.tnt_id);
}

/**
 * Takes the app that the token names, or else the tenant's first one. A tenant without apps gives
 * id 0 and empty texts, so callers need no null check.
 */
export function appOfCall(call: Call) {
  const { apps } = tenantOfCall(call);
  const app = apps.find((one) => one.AppId === call.claims?.app_id) ?? apps[0];
  return { AppId: app?.AppId ?? 0, Name: app?.Name ?? '', SoftwareCode: app?.SoftwareCode ?? '' };
}

export const openCommon: Routes = {
  // A version that may no longer be used is answered with 100001.
  'GET /api/VersionInfo': ({ request }) => ({
    ErrorCode: request.headers.appversion === '0.0.0' ? 100001 : 0,
  }),
};

/**
 * For periods, a periodCount of 0 or NaN falls back to 6.
 */
export const common: Routes = {
  'GET /api/AuthInfo'(call): AuthInfo {
    const tenant = tenantOfCall(call);
    const App = appOfCall(call);
    // In User, the spread comes first, so that App and IsImpersonating win over fields of the same
    // name. A token with an act claim marks impersonation.
    return {
      App,
      Tenant: { TenantId: tenant.id, Name: tenant.name },
      User: {
        ...userRecord(call.world.people, call.me, tenant.id, tenant.lang, []),
        App,
        IsImpersonating: Boolean(call.claims?.act),
      },
    };
  },
  'GET /api/{Apps,Users/Current/Apps}': (call) =>
    tenantOfCall(call).apps.map(({ AppId, Name, SoftwareCode }) => ({ AppId, Name, SoftwareCode })),
  'GET /api/Units': () => [
    { UnitId: 1, Name: 'Adet', Abbreviation: 'adet' },
    { UnitId: 2, Name: 'Türk Lirası', Abbreviation: 'TL' },
  ],
  'GET /api/PeriodDefinitions/Param/{key}': () => periodKinds,
  'GET /api/Periods/{id}': ({ world, params, query }) =>
    lastPeriods(world.clock.now(), params.id ?? '', query.number('periodCount') || 6).map(
      ({ begin, end }) => ({
        BeginTime: timeText(begin),
        EndTime: timeText(end),
      }),
    ),
  'GET /api/Users/Current/ParamDefinitions/{type}'(call) {
    const { type } = call.params;
    // One firm has chosen a ground of its own for the cards of its home page.
    const hasGround = type === 'UIConfiguration' && tenantOfCall(call).id === 520;
    // Other firms that ask for UIConfiguration fall through to the empty list below.
    if (hasGround) return [{ Name: 'MissionCard', Value: '/pictures/grounds/home.svg' }];
    if (type !== 'LeagueConfiguration') return [];
    return [
      { Code: 'Name', Value: 'Bahar Ligi' },
      { Code: 'ReferenceDefinitionId', Value: '801' },
      { Code: 'Icon', Value: '/pictures/leagues/bahar.svg' },
    ];
  },
  'GET /api/Users/Current/Channels/{code}': ({ me }) => [
    { Code: 'GSM', Value: me.phone },
    { Code: 'Mail', Value: me.email },
  ],
  'GET /api/Activities/FieldDefinitions': () =>
    [
      ['Türkiye', 'TR'],
      ['Almanya', 'DE'],
      ['Hollanda', 'NL'],
    ].map(([Name, Value]) => ({ Name, Value })),
  'POST /api/Users/Current/Logger/Log': () => ({}),
  'POST /api/Users/Current/FieldValue'({ me, body }) {
    // Must come before the loop, which would fail on a plain object with an error that is no
    // Refusal.
    if (!Array.isArray(body)) throw new Refusal(400, '400', 'A list of Code and Value is needed.');
    for (const { Code, Value } of body as UserFieldValue[]) {
      // Looks the Code up for each item, so a Code sent twice is stored once, with the later
      // value.
      const known = me.fields.find((field) => field.Code === Code);
      if (known) known.Value = Value;
      else me.fields.push({ Code, Value });
    }
    return {};
  },
};
