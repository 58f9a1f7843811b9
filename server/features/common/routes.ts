/*
 * Answers the app's general requests: its version, the signed-in user, apps, units, periods,
 * settings of a tenant and contact details. Each key holds a method and a path, where braces stand
 * for a parameter or for alternatives, and each handler returns the data of the response. Handlers
 * that depend on the tenant find it through the claims of the call's token. Fields that a phone
 * sends are stored with the user, which can also change the fields of other users.
 */
import { ids } from '#/config/ids';
import type { AuthInfo } from '#/data/records';
import { listOf, record, withBody, text } from '../../checks';
import type { OpenCall, Routes } from '../../router';
import { timeText } from '../../world/clock';
import { privateRecord, userRecord } from '../../world/people';
import { lastPeriods, periodKinds } from '../../world/periods';
import { localized } from '../../world/texts';
import { appOfCall, tenantOfCall } from './tenantOfCall';

/**
 * Any other version, and a request without the header, gets code 0.
 */
export const openRoutes: Routes<OpenCall> = {
  // 100001: users of this version have to update.
  'GET /api/VersionInfo': ({ headers }) => ({ ErrorCode: headers.appversion === '0.0.0' ? 100001 : 0 }),
};

/** One tenant's announcement of a new survey. */
const surveyCampaign = [
  { Code: 'Devidi-Title', Value: localized('Birlikte Daha İyi', 'Better Together') },
  { Code: 'Devidi', Value: localized('Görüşün yarınımızı şekillendirir.', 'Your opinion shapes our tomorrow.') },
  { Code: 'Devidi-Background', Value: '/pictures/stories/survey.svg' },
];

/**
 * Push tokens. A phone belongs to the user who sent its token last, or they would get the notifications of its previous
 * user.
 */
const phoneFields = ['Token', 'ThirdPartyToken'];

/**
 * In the user's record, later spreads win over earlier ones, and App and IsImpersonating over
 * both. A token with an act claim marks somebody acting as this user. The period handlers share
 * one list, so they return reversed or changed copies and leave the list itself as it is. For
 * badges, the order is turned around by subtracting: of four kinds, ordinal 1 would become 3 and
 * ordinal 4 would become 0.
 */
export const routes: Routes = {
  'GET /api/AuthInfo'(call): AuthInfo {
    const tenant = tenantOfCall(call);
    const App = appOfCall(call);
    return {
      App,
      Tenant: { TenantId: tenant.id },
      User: {
        ...userRecord(call.world.people, call.me, tenant),
        ...privateRecord(call.me, []),
        App,
        IsImpersonating: Boolean(call.claims?.act),
      },
    };
  },
  'GET /api/{Apps,Users/Current/Apps}': (call) =>
    tenantOfCall(call).apps.map(({ AppId, Name, SoftwareCode }) => ({ AppId, Name, SoftwareCode })),
  'GET /api/Units': () => [
    { UnitId: 1, Abbreviation: localized('adet', 'QTY') },
    { UnitId: 2, Abbreviation: 'TL' },
  ],
  // The app selects the first period, and badges are too rare for a daily view.
  'GET /api/PeriodDefinitions/Param/BadgePeriod': () =>
    periodKinds.map((kind) => ({ ...kind, Ordinal: periodKinds.length - (kind.Ordinal ?? 0) })),
  // The app uses the first period, and shows totals by month.
  'GET /api/PeriodDefinitions/Param/ActivityDashboard': () => periodKinds.toReversed(),
  'GET /api/PeriodDefinitions/Param/{key}': () => periodKinds,
  'GET /api/Periods/{id}': ({ world, params, query }) =>
    lastPeriods(world.clock.now(), params.id ?? '', query.count('periodCount', 6)).map(({ begin, end }) => ({
      BeginTime: timeText(begin),
      EndTime: timeText(end),
    })),
  'GET /api/Users/Current/ParamDefinitions/{type}'(call) {
    const { type } = call.params;
    // One tenant has its own background for the mission cards on its home screen.
    const hasBackground = type === 'UIConfiguration' && tenantOfCall(call).id === ids.poC;
    // Each return ends the search, so a tenant gets either its background or its campaign, never a
    // mixture.
    if (hasBackground) return [{ Name: 'MissionCard', Value: '/pictures/grounds/home.svg' }];
    const hasCampaign = type === 'UIConfiguration' && tenantOfCall(call).id === ids.tuvWendax;
    if (hasCampaign) return surveyCampaign;
    // An empty list is the answer to unknown types, and also to UIConfiguration for the remaining
    // tenants.
    if (type !== 'LeagueConfiguration') return [];
    return [
      { Code: 'Name', Value: localized('Bilgi Ligi', 'Knowledge League') },
      { Code: 'ReferenceDefinitionId', Value: '801' },
      { Code: 'Icon', Value: '/pictures/leagues/spring.svg' },
    ];
  },
  'GET /api/Users/Current/Channels/{code}': ({ me }) => [
    { Code: 'GSM', Value: me.phone },
    { Code: 'Mail', Value: me.email },
  ],
  'GET /api/Activities/FieldDefinitions': () => [
    { Name: 'Türkiye', Value: 'TR' },
    { Name: localized('Almanya', 'Germany'), Value: 'DE' },
    { Name: localized('Hollanda', 'Netherlands'), Value: 'NL' },
  ],
  'POST /api/Users/Current/Logger/Log': () => ({}),
  'POST /api/Users/Current/FieldValue': withBody(listOf(record({ Code: text, Value: text })), ({ me, body, world }) => {
    for (const { Code = '', Value = '' } of body) {
      if (phoneFields.includes(Code)) {
        // Includes the caller's own fields. If one of them is cleared here, it gets its value back
        // below, so clearing has to come before storing. When a phone with token T passes from one
        // user to another, the first one's field becomes empty and the second one's becomes T.
        const others = world.people.all.flatMap(({ fields }) => fields);
        for (const field of others) if (field.Code === Code && field.Value === Value) field.Value = '';
      }
      // A known code is overwritten rather than added again, which keeps one field per code. If a
      // body names a code twice, the later value stays.
      const known = me.fields.find((field) => field.Code === Code);
      if (known) known.Value = Value;
      else me.fields.push({ Code, Value });
    }
    return {};
  }),
};
