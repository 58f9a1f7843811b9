/**
 * Values that belong to a tenant's servers and services. The defaults are those of the local back end, so set the
 * environment variables for a live build. For a client without a secret, set an empty one.
 */
export const settings = {
  /** The OAuth client for signing in. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID || 'brellium-mobile',
  /** The OAuth client for requests before the sign-in. */
  guestClientId: process.env.EXPO_PUBLIC_GUEST_CLIENT_ID || 'brellium-guest',
  clientSecret: process.env.EXPO_PUBLIC_CLIENT_SECRET ?? 'local-development-only',
  /** The OAuth client of tenants with single sign-on. */
  signOnClientId: process.env.EXPO_PUBLIC_SIGN_ON_CLIENT_ID || 'B1F4C0DE-51C7-4E0B-9A3D-6D2E8F70A155',
  signOnClientSecret: process.env.EXPO_PUBLIC_SIGN_ON_CLIENT_SECRET ?? 'dolu_123456',
  /** Set "login consent" if the identity provider only issues refresh tokens after the user's consent. */
  signOnPrompt: process.env.EXPO_PUBLIC_SIGN_ON_PROMPT || 'login',
  /** Zarel's second app, which has another menu. */
  zarelSecondAppId: Number(process.env.EXPO_PUBLIC_ZAREL_SECOND_APP_ID) || 1702,
  /** An app for entering data, without profiles. */
  dataEntryAppId: Number(process.env.EXPO_PUBLIC_DATA_ENTRY_APP_ID) || 1703,
  /** A data-entry app with its own walkthrough. */
  sorvantiAppId: Number(process.env.EXPO_PUBLIC_SORVANTI_APP_ID) || 2401,
  /** The language of tenants that aren't always in English. */
  usualLanguage: process.env.EXPO_PUBLIC_LANGUAGE === 'en' ? ('en' as const) : ('tr' as const),
  /** The public website of the product. */
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL || '',
  /** The server's ids of the periods by which business goals are grouped. */
  dayPeriodId: process.env.EXPO_PUBLIC_DAY_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B601',
  weekPeriodId: process.env.EXPO_PUBLIC_WEEK_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B602',
  monthPeriodId: process.env.EXPO_PUBLIC_MONTH_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B603',
  /** The server's codes of the evaluation that is a pie chart, and of the second one on the home screen. */
  pieEvaluationCode: process.env.EXPO_PUBLIC_PIE_EVALUATION_CODE || '5ruv86a7-v3er-4ar6-a1ro-08vo3v15248e',
  secondEvaluationCode: process.env.EXPO_PUBLIC_SECOND_EVALUATION_CODE || 'COUNT',
  /** The brands at a trade fair, with the tenant's own brand first. */
  fairBrands: (process.env.EXPO_PUBLIC_FAIR_BRANDS || 'Dunmar,Velto,Norsa,Kelmar,Tavira,Ostin').split(','),
  /** The app whose totals say that they are net. */
  netTotalsAppId: Number(process.env.EXPO_PUBLIC_NET_TOTALS_APP_ID) || 1704,
  /** An app whose users can't choose a trend by group of evaluations. 0 means none. */
  plainTrendAppId: Number(process.env.EXPO_PUBLIC_PLAIN_TREND_APP_ID) || 0,
  /** The support for vouchers, if the server only has its e-mail address. */
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '905550000000',
  /** The sign-in address of an external shop, which gets the user's token. */
  shopAddress: process.env.EXPO_PUBLIC_SHOP_ADDRESS || '',
  /** Where converted points can be spent. */
  giftShopName: process.env.EXPO_PUBLIC_GIFT_SHOP_NAME || 'Hediye Mağazası',
  giftShopAddress: process.env.EXPO_PUBLIC_GIFT_SHOP_ADDRESS || 'https://shop.example.com',
  /** The picture of the campaign's puzzle: a path at the tenant's portal, or a whole address. */
  puzzlePicture: process.env.EXPO_PUBLIC_PUZZLE_PICTURE || '/pictures/missions/puzzle.svg',
  /** The app keys of the service for problem reports. Without one, shaking the phone does nothing. */
  shakeReportKeyAndroid: process.env.EXPO_PUBLIC_SHAKE_REPORT_KEY_ANDROID || '',
  shakeReportKeyIos: process.env.EXPO_PUBLIC_SHAKE_REPORT_KEY_IOS || '',
  /** E, T or V replaces the tenant's own root. */
  navigationRoot: process.env.EXPO_PUBLIC_NAVIGATION_ROOT || '',
  /** Deployment keys of the update service as JSON, by set, stage and platform: {"Solvar-staging-ios": "…"}. */
  updateKeys: process.env.EXPO_PUBLIC_UPDATE_KEYS || '{}',
};
