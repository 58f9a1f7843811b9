/**
 * Holds the palettes of the tenants, and maps each theme key to one in `tenantColors`. A palette
 * sets some of the 47 names below, and the theme fills in the rest. Keys can share one palette
 * object, or get a reduced copy from `without`, so an edit to a palette reaches every key that is
 * built from it. `satisfies` rejects unknown names but keeps the exact keys of each palette in its
 * type. It only checks that values are strings, so a malformed color still compiles.
 */
export type TenantColorName =
  | 'AnnouncementBorder'
  | 'PrimaryDarkColor'
  | 'PrimaryColor'
  | 'SecondaryColor'
  | 'LeaderboardValue'
  | 'TabBackground'
  | 'TabTextBackground'
  | 'AccentColor'
  | 'TertiaryColor'
  | 'GrayBackground'
  | 'SoftGray'
  | 'LightGray'
  | 'DefaultBackground'
  | 'DefaultPageBackground'
  | 'ShadowColor'
  | 'ValueColor'
  | 'ScoreIconColor'
  | 'ActiveGreen'
  | 'WaitingColor'
  | 'ErrorColor'
  | 'ProgressBackground'
  | 'ProgressStart'
  | 'ProgressMiddle'
  | 'ProgressEnd'
  | 'MainToolbarStart'
  | 'MainToolbarEnd'
  | 'MainToolbarButtonBackground'
  | 'DialogNegativeButton'
  | 'DialogNegativeButtonText'
  | 'DialogPositiveButton'
  | 'DialogPositiveButtonText'
  | 'SecondaryMenuBackground'
  | 'PrimaryLinearGradientStartColor'
  | 'PrimaryLinearGradientEndColor'
  | 'SecondaryBackground'
  | 'CombinationTitleColor'
  | 'PrimaryTextColor'
  | 'SecondaryTextColor'
  | 'TertiaryTextColor'
  | 'ParamProgressStart'
  | 'ParamProgressEnd'
  | 'PrimaryBorderColor'
  | 'PrimaryIconColor'
  | 'SecondaryIconColor'
  | 'ParamProgressMiddle'
  | 'PrimaryInvertedColor'
  | 'BlueBackground';

/**
 * Colors that a tenant leaves out are violet, as in Demo. Set at least `PrimaryColor`, `PrimaryDarkColor`,
 * `AccentColor`, `TertiaryColor`, `LeaderboardValue`, `TabTextBackground`, `SecondaryMenuBackground`, the colors of
 * dialog buttons, and the three `MainToolbar…` colors.
 */
export type TenantColors = Partial<Record<TenantColorName, string>>;

/** Returns a copy of the colors without some of them, which then come from the theme. */
function without(colors: TenantColors, ...names: TenantColorName[]): TenantColors {
  // Builds a new object, so the palette that other tenants share stays as it is. A removed name is
  // absent rather than `undefined`. Names that the palette doesn't have are ignored. The cast is
  // needed because `Object.entries` types its keys as plain strings. The result has the wide type
  // `TenantColors`, so the compiler no longer knows which colors are set, unlike with the palettes
  // themselves.
  return Object.fromEntries(Object.entries(colors).filter(([name]) => !names.includes(name as TenantColorName)));
}

/**
 * `TuvWendax` and `TuvWendaxTest` use this same object, so they can't differ until one gets a
 * copy. The last two of eight digits are the opacity: `9A` is 154 of 255, so `#0000009A` is black
 * at about 60%. That form must not move to `PrimaryDarkColor` or `TertiaryColor`, where two more
 * digits would make ten. The toolbar buttons are light on a dark toolbar, while the palettes of
 * `solvar`, `dunmar` and `hollisbrand` make them darker than both ends of theirs.
 */
const tuvWendax = {
  AnnouncementBorder: '#000000',
  PrimaryDarkColor: '#000000',
  PrimaryColor: '#F18E47',
  SecondaryColor: '#0000009A',
  LeaderboardValue: '#C6393F',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#000000',
  AccentColor: '#F18E47',
  TertiaryColor: '#07305E',
  GrayBackground: '#EFEFEF',
  SoftGray: '#4F5B79',
  LightGray: '#F3F4FA',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#F18E47',
  ScoreIconColor: '#F18E47',
  ActiveGreen: '#91C407',
  WaitingColor: '#FDD535',
  ErrorColor: '#FD3535',
  ProgressBackground: '#E1E4E8',
  MainToolbarStart: '#232548',
  MainToolbarEnd: '#2E3051',
  MainToolbarButtonBackground: '#E1E2E3',
  DialogNegativeButton: '#F18E47',
  DialogNegativeButtonText: '#FFFFFF',
  DialogPositiveButton: '#000000',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#F18E47',
  SecondaryBackground: '#3E85A7',
  PrimaryTextColor: '#000000',
  SecondaryTextColor: '#0000009A',
  TertiaryTextColor: '#EDD7BC',
  ParamProgressStart: '#231F20',
  ParamProgressEnd: '#DF2027',
} satisfies TenantColors;

/**
 * `Solvar` uses all 36 colors, and `SolvarPre` the 34 that remain without `SecondaryBackground`
 * and `CombinationTitleColor`. A change to either of those two therefore shows in `Solvar` only,
 * and any other change in both. No text, border or icon colors are set here, so these come from
 * the theme. `ValueColor` is a darker orange than `AccentColor`, so the two have to be changed
 * separately.
 */
const solvar = {
  AnnouncementBorder: '#0B7A5B',
  PrimaryDarkColor: '#0D2B24',
  PrimaryColor: '#0B7A5B',
  SecondaryColor: '#566B64',
  LeaderboardValue: '#0B7A5B',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#0D2B24',
  AccentColor: '#D97706',
  TertiaryColor: '#14614C',
  GrayBackground: '#E4ECE9',
  SoftGray: '#566B64',
  LightGray: '#F2F6F4',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#B45309',
  ScoreIconColor: '#D97706',
  ActiveGreen: '#3F9C35',
  WaitingColor: '#F5B82E',
  ErrorColor: '#D6322F',
  ProgressBackground: '#E4ECE9',
  ProgressStart: '#F5B82E',
  ProgressMiddle: '#D97706',
  ProgressEnd: '#0B7A5B',
  MainToolbarStart: '#0A5C46',
  MainToolbarEnd: '#0F8563',
  MainToolbarButtonBackground: '#0A4D3B',
  DialogNegativeButton: '#E4ECE9',
  DialogNegativeButtonText: '#0D2B24',
  DialogPositiveButton: '#0B7A5B',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#0B7A5B',
  PrimaryLinearGradientStartColor: '#0B7A5B',
  PrimaryLinearGradientEndColor: '#12A07A',
  SecondaryBackground: '#EAF4F0',
  CombinationTitleColor: '#566B64',
} satisfies TenantColors;

/**
 * Shared by `Dunmar` and `DunmarIfa`. It sets the same 35 names as `tuvWendax`.
 * `SecondaryTextColor` is `PrimaryTextColor` with `9A` appended, so `#0F1C38` becomes `#0F1C389A`,
 * the same color at about 60%. Nothing links the two strings: whoever changes the first has to
 * change the second too. The start and end of `ParamProgress…` are set but not its middle, which
 * is left to the theme.
 */
const dunmar = {
  AnnouncementBorder: '#1A4FB5',
  PrimaryDarkColor: '#0F1C38',
  PrimaryColor: '#1A4FB5',
  SecondaryColor: '#556484',
  LeaderboardValue: '#1A4FB5',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#0F1C38',
  AccentColor: '#E4572E',
  TertiaryColor: '#16397F',
  GrayBackground: '#E5EAF3',
  SoftGray: '#556484',
  LightGray: '#F3F6FB',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#1A4FB5',
  ScoreIconColor: '#E4572E',
  ActiveGreen: '#3F9C35',
  WaitingColor: '#F5B82E',
  ErrorColor: '#D6322F',
  ProgressBackground: '#E5EAF3',
  MainToolbarStart: '#123A8A',
  MainToolbarEnd: '#1F5AC8',
  MainToolbarButtonBackground: '#0E2E70',
  DialogNegativeButton: '#E5EAF3',
  DialogNegativeButtonText: '#0F1C38',
  DialogPositiveButton: '#1A4FB5',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#1A4FB5',
  SecondaryBackground: '#EAF0FB',
  PrimaryTextColor: '#0F1C38',
  SecondaryTextColor: '#0F1C389A',
  TertiaryTextColor: '#8DA6DA',
  ParamProgressStart: '#F5B82E',
  ParamProgressEnd: '#1A4FB5',
} satisfies TenantColors;

/**
 * Shared by `Hollisbrand` and `HollisbrandTest`. It sets the names of `dunmar` and also the three
 * `Progress…` stops, 38 in all. Their middle repeats `AccentColor` and their end repeats
 * `PrimaryColor`, as plain copies, so a new brand color has to be entered in each place.
 */
const hollisbrand = {
  AnnouncementBorder: '#0F6E84',
  PrimaryDarkColor: '#0E2A33',
  PrimaryColor: '#0F6E84',
  SecondaryColor: '#536A72',
  LeaderboardValue: '#0F6E84',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#0E2A33',
  AccentColor: '#B7791F',
  TertiaryColor: '#0C5566',
  GrayBackground: '#E3EBED',
  SoftGray: '#536A72',
  LightGray: '#F2F6F7',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#0F6E84',
  ScoreIconColor: '#B7791F',
  ActiveGreen: '#3F9C35',
  WaitingColor: '#F5B82E',
  ErrorColor: '#D6322F',
  ProgressBackground: '#E3EBED',
  ProgressStart: '#F5B82E',
  ProgressMiddle: '#B7791F',
  ProgressEnd: '#0F6E84',
  MainToolbarStart: '#0B5466',
  MainToolbarEnd: '#12809A',
  MainToolbarButtonBackground: '#094553',
  DialogNegativeButton: '#E3EBED',
  DialogNegativeButtonText: '#0E2A33',
  DialogPositiveButton: '#0F6E84',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#0F6E84',
  SecondaryBackground: '#E8F3F5',
  PrimaryTextColor: '#0E2A33',
  SecondaryTextColor: '#0E2A339A',
  TertiaryTextColor: '#8CBFCB',
  ParamProgressStart: '#F5B82E',
  ParamProgressEnd: '#0F6E84',
} satisfies TenantColors;

/**
 * Three tenants depend on this: `Velmora` and `Grantopa` use it whole, and `VelmoraTest` without
 * `CombinationTitleColor`. The `ParamProgress…` stops have the same values as the `Progress…`
 * stops, so both gradients run from `#F2A65A` over `#D6478E` to `#7A3FA0`, and should be edited
 * together to stay alike. The colors for waiting, errors and shadows are left to the theme.
 */
const velmora = {
  AnnouncementBorder: '#B0246A',
  PrimaryDarkColor: '#2C1030',
  PrimaryColor: '#B0246A',
  AccentColor: '#7A3FA0',
  TertiaryColor: '#6B2A7E',
  GrayBackground: '#F1E8EE',
  SoftGray: '#75607A',
  LightGray: '#FAF5F8',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ValueColor: '#B0246A',
  ScoreIconColor: '#7A3FA0',
  ProgressStart: '#F2A65A',
  ProgressMiddle: '#D6478E',
  ProgressEnd: '#7A3FA0',
  MainToolbarStart: '#7E1D6B',
  MainToolbarEnd: '#B93078',
  MainToolbarButtonBackground: '#661757',
  DialogNegativeButton: '#F1E8EE',
  DialogNegativeButtonText: '#2C1030',
  DialogPositiveButton: '#B0246A',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#B0246A',
  SecondaryBackground: '#FBEEF4',
  CombinationTitleColor: '#8A5C86',
  PrimaryTextColor: '#2C1030',
  SecondaryTextColor: '#2C10309A',
  TertiaryTextColor: '#C79AD3',
  ParamProgressStart: '#F2A65A',
  ParamProgressEnd: '#7A3FA0',
  PrimaryBorderColor: '#2C1030',
  PrimaryIconColor: '#B0246A',
  SecondaryIconColor: '#75607A',
  ParamProgressMiddle: '#D6478E',
  PrimaryInvertedColor: '#FFFFFF',
  BlueBackground: '#E3E6F8',
} satisfies TenantColors;

/**
 * Used by `Orvik` alone, so changes stay with one tenant. It sets the names of `velmora` plus
 * `LeaderboardValue`, 37 in all. Here too, both progress gradients have equal stops, ending in
 * `PrimaryColor`.
 */
const orvik = {
  AnnouncementBorder: '#3545B8',
  PrimaryDarkColor: '#171B3F',
  PrimaryColor: '#3545B8',
  LeaderboardValue: '#3545B8',
  AccentColor: '#0E8F84',
  TertiaryColor: '#2A3690',
  GrayBackground: '#E6E8F4',
  SoftGray: '#5B6188',
  LightGray: '#F4F5FB',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ValueColor: '#3545B8',
  ScoreIconColor: '#0E8F84',
  ProgressStart: '#57C4B8',
  ProgressMiddle: '#2C8FC2',
  ProgressEnd: '#3545B8',
  MainToolbarStart: '#262F82',
  MainToolbarEnd: '#3D4FD1',
  MainToolbarButtonBackground: '#1F276D',
  DialogNegativeButton: '#E6E8F4',
  DialogNegativeButtonText: '#171B3F',
  DialogPositiveButton: '#3545B8',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#3545B8',
  SecondaryBackground: '#ECEEFA',
  CombinationTitleColor: '#5B6188',
  PrimaryTextColor: '#171B3F',
  SecondaryTextColor: '#171B3F9A',
  TertiaryTextColor: '#9FA8E0',
  ParamProgressStart: '#57C4B8',
  ParamProgressEnd: '#3545B8',
  PrimaryBorderColor: '#171B3F',
  PrimaryIconColor: '#3545B8',
  SecondaryIconColor: '#5B6188',
  ParamProgressMiddle: '#2C8FC2',
  PrimaryInvertedColor: '#FFFFFF',
  BlueBackground: '#D8F0EE',
} satisfies TenantColors;

/**
 * `Zarel` uses all 28 colors. `ZarelPVY` drops `PrimaryTextColor` and `SecondaryTextColor`, so its
 * main text follows the theme, but it keeps `TertiaryTextColor` and the border and icon colors.
 * `PrimaryBorderColor` has the value of `PrimaryTextColor`, yet it is an entry of its own and
 * stays `#2A1216` in `ZarelPVY`.
 */
const zarel = {
  AnnouncementBorder: '#B4232F',
  PrimaryDarkColor: '#2A1216',
  PrimaryColor: '#B4232F',
  AccentColor: '#C2571A',
  TertiaryColor: '#7F1822',
  GrayBackground: '#F0E8E9',
  DefaultPageBackground: '#FFFFFF',
  ScoreIconColor: '#C2571A',
  ProgressStart: '#F5B82E',
  ProgressMiddle: '#E4742E',
  ProgressEnd: '#B4232F',
  MainToolbarStart: '#86161F',
  MainToolbarEnd: '#B92B37',
  MainToolbarButtonBackground: '#6E1119',
  DialogNegativeButton: '#F0E8E9',
  DialogNegativeButtonText: '#2A1216',
  DialogPositiveButton: '#B4232F',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#B4232F',
  PrimaryTextColor: '#2A1216',
  SecondaryTextColor: '#2A12169A',
  TertiaryTextColor: '#DBA0A5',
  ParamProgressStart: '#F5B82E',
  ParamProgressEnd: '#B4232F',
  PrimaryBorderColor: '#2A1216',
  PrimaryIconColor: '#B4232F',
  SecondaryIconColor: '#735A5D',
  ParamProgressMiddle: '#E4742E',
} satisfies TenantColors;

/**
 * Sets 15 of the 47 names and leaves the other 32 to the theme, including the progress gradients
 * and the page backgrounds. A change to the theme's defaults or derivations therefore shows more
 * here than in the fuller palettes.
 */
const lumbek = {
  AnnouncementBorder: '#4A7A12',
  PrimaryColor: '#4A7A12',
  AccentColor: '#C2571A',
  TertiaryColor: '#3C6410',
  SoftGray: '#586348',
  ScoreIconColor: '#C2571A',
  MainToolbarStart: '#35590D',
  MainToolbarEnd: '#558B17',
  MainToolbarButtonBackground: '#2C4A0B',
  DialogNegativeButton: '#ECF0E6',
  DialogNegativeButtonText: '#192038',
  DialogPositiveButton: '#4A7A12',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#4A7A12',
  TertiaryTextColor: '#A9C684',
} satisfies TenantColors;

/**
 * `Test2` uses all 33 colors. `Test` drops seven of them and keeps 26: its announcement border,
 * page background, progress stops and linear gradient come from the theme. A change to one of
 * those seven shows in `Test2` only. The two keys share a host in `config/hosts.ts`, but not their
 * colors.
 */
const test = {
  AnnouncementBorder: '#3B5BA5',
  PrimaryDarkColor: '#1D2639',
  PrimaryColor: '#3B5BA5',
  SecondaryColor: '#5D6880',
  LeaderboardValue: '#3B5BA5',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#1D2639',
  AccentColor: '#C2571A',
  GrayBackground: '#E6E9F1',
  SoftGray: '#5D6880',
  LightGray: '#F3F5F9',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#3B5BA5',
  ScoreIconColor: '#C2571A',
  ActiveGreen: '#3F9C35',
  WaitingColor: '#F5B82E',
  ErrorColor: '#D6322F',
  ProgressBackground: '#E6E9F1',
  ProgressStart: '#F5B82E',
  ProgressMiddle: '#C2571A',
  ProgressEnd: '#3B5BA5',
  MainToolbarStart: '#2B4580',
  MainToolbarEnd: '#4668B8',
  MainToolbarButtonBackground: '#23396B',
  DialogNegativeButton: '#E6E9F1',
  DialogNegativeButtonText: '#1D2639',
  DialogPositiveButton: '#3B5BA5',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#3B5BA5',
  PrimaryLinearGradientStartColor: '#3B5BA5',
  PrimaryLinearGradientEndColor: '#5B7FD0',
} satisfies TenantColors;

/**
 * Sets just five names, so nearly everything looks as in `Demo`, whose palette is empty.
 * `TertiaryColor` is the one here that must keep to six digits.
 */
const poc = {
  AnnouncementBorder: '#632AB8',
  TertiaryColor: '#4C2F9E',
  MainToolbarStart: '#3A2A80',
  MainToolbarEnd: '#5A3FB0',
  TertiaryTextColor: '#B5A6DF',
} satisfies TenantColors;

/**
 * Sets the same 35 names as `dunmar`, for the key `Dev2` alone. `SecondaryTextColor` again repeats
 * `PrimaryTextColor` with `9A` for the opacity, and `ParamProgressEnd` repeats `PrimaryColor`, so
 * these change together by hand.
 */
const dev2 = {
  AnnouncementBorder: '#5B3FA8',
  PrimaryDarkColor: '#231A3D',
  PrimaryColor: '#5B3FA8',
  SecondaryColor: '#655C7D',
  LeaderboardValue: '#5B3FA8',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#231A3D',
  AccentColor: '#D9480F',
  TertiaryColor: '#473088',
  GrayBackground: '#EAE6F3',
  SoftGray: '#655C7D',
  LightGray: '#F6F4FA',
  DefaultBackground: '#FFFFFF',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  ValueColor: '#5B3FA8',
  ScoreIconColor: '#D9480F',
  ActiveGreen: '#3F9C35',
  WaitingColor: '#F5B82E',
  ErrorColor: '#D6322F',
  ProgressBackground: '#EAE6F3',
  MainToolbarStart: '#43308A',
  MainToolbarEnd: '#6449B8',
  MainToolbarButtonBackground: '#382873',
  DialogNegativeButton: '#EAE6F3',
  DialogNegativeButtonText: '#231A3D',
  DialogPositiveButton: '#5B3FA8',
  DialogPositiveButtonText: '#FFFFFF',
  SecondaryMenuBackground: '#5B3FA8',
  SecondaryBackground: '#F0ECF9',
  PrimaryTextColor: '#231A3D',
  SecondaryTextColor: '#231A3D9A',
  TertiaryTextColor: '#B3A3DE',
  ParamProgressStart: '#F5B82E',
  ParamProgressEnd: '#5B3FA8',
} satisfies TenantColors;

/**
 * The colors of each tenant. The theme derives missing ones from the others, or has a default. `PrimaryDarkColor` and
 * `TertiaryColor` need six digits, because the theme appends two for the opacity.
 */
export const tenantColors = {
  SolvarPre: without(solvar, 'SecondaryBackground', 'CombinationTitleColor'),
  Solvar: solvar,
  Test2: test,
  Dunmar: dunmar,
  DunmarIfa: dunmar,
  TuvWendax: tuvWendax,
  TuvWendaxTest: tuvWendax,
  PoC: poc,
  Demo: {},
  Test: without(
    test,
    'AnnouncementBorder',
    'DefaultPageBackground',
    'ProgressStart',
    'ProgressMiddle',
    'ProgressEnd',
    'PrimaryLinearGradientStartColor',
    'PrimaryLinearGradientEndColor',
  ),
  Zarel: zarel,
  ZarelPVY: without(zarel, 'PrimaryTextColor', 'SecondaryTextColor'),
  Lumbek: lumbek,
  Hollisbrand: hollisbrand,
  HollisbrandTest: hollisbrand,
  Velmora: velmora,
  VelmoraTest: without(velmora, 'CombinationTitleColor'),
  Grantopa: velmora,
  Orvik: orvik,
  Dev2: dev2,
} satisfies Record<string, TenantColors>;
