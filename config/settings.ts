/**
 * Values that the firm registers elsewhere: clients of the identity server, providers, services. A live build hands
 * its own in; these are what the local back end accepts. A client without a secret gets an empty one.
 */
export const settings = {
  /** The identity server's client for people signing in. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID || 'brellium-mobile',
  /** The identity server's client for requests before anybody has signed in. */
  guestClientId: process.env.EXPO_PUBLIC_GUEST_CLIENT_ID || 'brellium-guest',
  clientSecret: process.env.EXPO_PUBLIC_CLIENT_SECRET ?? 'local-development-only',
  /** The client of firms whose people sign in with their directory account. */
  signOnClientId: process.env.EXPO_PUBLIC_SIGN_ON_CLIENT_ID || 'B1F4C0DE-51C7-4E0B-9A3D-6D2E8F70A155',
  signOnClientSecret: process.env.EXPO_PUBLIC_SIGN_ON_CLIENT_SECRET ?? 'dolu_123456',
  /** "login consent" where the directory's server lets people stay signed in only after they have agreed to it. */
  signOnPrompt: process.env.EXPO_PUBLIC_SIGN_ON_PROMPT || 'login',
  /** The second application of a firm that has two: it shows another menu. */
  zarelSecondAppId: Number(process.env.EXPO_PUBLIC_ZAREL_SECOND_APP_ID) || 1702,
  /** An application of its own for entering data: people have no profiles in it. */
  dataEntryAppId: Number(process.env.EXPO_PUBLIC_DATA_ENTRY_APP_ID) || 1703,
  /** The data-entry application that introduces itself in its own words. */
  sorvantiAppId: Number(process.env.EXPO_PUBLIC_SORVANTI_APP_ID) || 2401,
  /** Of firms that don't speak English in any case. */
  usualLanguage: process.env.EXPO_PUBLIC_LANGUAGE === 'en' ? ('en' as const) : ('tr' as const),
  /** The product's public web site. */
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL || '',
  /** The server's period definitions that business goals are grouped by. */
  dayPeriodId: process.env.EXPO_PUBLIC_DAY_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B601',
  weekPeriodId: process.env.EXPO_PUBLIC_WEEK_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B602',
  monthPeriodId: process.env.EXPO_PUBLIC_MONTH_PERIOD_ID || '7C1E5A90-3B64-4D2F-8A17-52E0C9F4B603',
  /** The server's code of the evaluation that is shown by its parts, and of the one beside it. */
  pieEvaluationCode: process.env.EXPO_PUBLIC_PIE_EVALUATION_CODE || '5ruv86a7-v3er-4ar6-a1ro-08vo3v15248e',
  secondEvaluationCode: process.env.EXPO_PUBLIC_SECOND_EVALUATION_CODE || 'COUNT',
  /** What is sold at a trade fair; the firm's own brand comes first. */
  fairBrands: (process.env.EXPO_PUBLIC_FAIR_BRANDS || 'Dunmar,Velto,Norsa,Kelmar,Tavira,Ostin').split(','),
  /** The application whose totals are net of returns and say so. */
  netTotalsAppId: Number(process.env.EXPO_PUBLIC_NET_TOTALS_APP_ID) || 1704,
  /** An application whose trends offer no evaluations by groups; 0 is none. */
  plainTrendAppId: Number(process.env.EXPO_PUBLIC_PLAIN_TREND_APP_ID) || 0,
  /** Who helps with vouchers where the server names only a mail address. */
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '905550000000',
  /** A shop that people are signed in to with their token. */
  shopAddress: process.env.EXPO_PUBLIC_SHOP_ADDRESS || '',
  /** Where converted points can be spent. */
  giftShopName: process.env.EXPO_PUBLIC_GIFT_SHOP_NAME || 'Hediye Mağazası',
  giftShopAddress: process.env.EXPO_PUBLIC_GIFT_SHOP_ADDRESS || 'https://shop.example.com',
  /** What the pieces of the campaign's puzzle make up, at the tenant's portal or elsewhere. */
  puzzlePicture: process.env.EXPO_PUBLIC_PUZZLE_PICTURE || '/pictures/missions/puzzle.svg',
  /** E, T or V puts another shell around the screens than the tenant's own. */
  navigationRoot: process.env.EXPO_PUBLIC_NAVIGATION_ROOT || '',
  /** Deployment keys of the update service as JSON, by set, stage and platform: {"Solvar-staging-ios": "…"}. */
  updateKeys: process.env.EXPO_PUBLIC_UPDATE_KEYS || '{}',
};
