import type { TenantColorName } from '#/config/colors';

/** Colors that no tenant sets. */
type OwnColorName =
  | 'PrimaryBottomIconColor'
  | 'SecondaryBottomIconColor'
  | 'ActiveNodeBackground'
  | 'AccentLinearGradientStartColor'
  | 'AccentLinearGradientEndColor'
  | 'CompleteRibbonDark'
  | 'CompleteRibbon'
  | 'Progress'
  | 'TaskProgressText';

/** Null if the tenant hasn't set the color. Components then do without it. */
type OptionalColorName =
  | 'ProgressStart'
  | 'ProgressMiddle'
  | 'ProgressEnd'
  | 'PrimaryBorderColor'
  | 'PrimaryLinearGradientStartColor'
  | 'PrimaryLinearGradientEndColor';

type MergedColorName = 'ParamProgressStart' | 'ParamProgressMiddle' | 'ParamProgressEnd';

export type ThemeColors = Record<Exclude<TenantColorName, OptionalColorName | MergedColorName> | OwnColorName, string> &
  Record<OptionalColorName, string | null> &
  Partial<Record<MergedColorName, string | null>>;

export type ThemeColorName = keyof ThemeColors;

export const defaultColors: ThemeColors = {
  PrimaryDarkColor: '#192038',
  PrimaryTextColor: '#192038',
  PrimaryColor: '#301D74',
  SecondaryColor: '#95A3AE',
  SecondaryTextColor: '#1920389A',
  TertiaryColor: '#F5F5F5',
  TertiaryTextColor: '#F5F5F5',
  PrimaryInvertedColor: '#FFFFFF',
  PrimaryIconColor: '#301D74',
  SecondaryIconColor: '#95A3AE',
  PrimaryBottomIconColor: '#301D74',
  SecondaryBottomIconColor: '#95A3AE',
  DialogNegativeButton: '#FFFFFF',
  DialogNegativeButtonText: '#192038',
  DialogPositiveButton: '#91C407',
  DialogPositiveButtonText: '#FFFFFF',
  LeaderboardValue: '#301D74',
  TabBackground: '#FFFFFF',
  TabTextBackground: '#301D74',
  ActiveNodeBackground: '#FFFFFF',
  AccentColor: '#632AB8',
  AccentLinearGradientStartColor: '#632AB8',
  AccentLinearGradientEndColor: '#632AB8',
  GrayBackground: '#EFEFEF',
  SoftGray: '#4F5B79',
  LightGray: '#F4F5F6',
  CompleteRibbonDark: '#C6393F',
  CompleteRibbon: '#832428',
  DefaultBackground: '#FFFFFF',
  SecondaryBackground: '#F5F5F5',
  DefaultPageBackground: '#FFFFFF',
  ShadowColor: 'rgba(0, 0, 0, .1)',
  AnnouncementBorder: '#C6393F',
  ValueColor: '#2782B4',
  ScoreIconColor: '#766318',
  ActiveGreen: '#91C407',
  WaitingColor: '#FDD535',
  ErrorColor: '#FD3535',
  Progress: '#91C407',
  ProgressStart: null,
  ProgressMiddle: null,
  ProgressEnd: null,
  ProgressBackground: '#E1E4E8',
  PrimaryBorderColor: null,
  PrimaryLinearGradientStartColor: null,
  PrimaryLinearGradientEndColor: null,
  TaskProgressText: '#FFFFFF',
  MainToolbarStart: '#40189D',
  MainToolbarEnd: '#572AC1',
  MainToolbarButtonBackground: '#41199E',
  SecondaryMenuBackground: '#301D74',
  BlueBackground: '#BAE2F2',
  CombinationTitleColor: '#7885A5',
};

export const defaultSpace = {
  Huge: 48,
  Large: 32,
  Medium: 20,
  Standard: 16,
  MidSmall: 12,
  Small: 8,
  Min: 4,
};

export const defaultText = {
  HeaderHugeSize: 24,
  HeaderBigSize: 20,
  HeaderSize: 18,
  TextFieldSize: 16,
  TextSize: 14,
  SmallSize: 12,
  MinSize: 10,
};

export type ThemeSpace = typeof defaultSpace;
export type ThemeText = typeof defaultText;
export type TextSizeName = keyof ThemeText;

// Shadows fall downward. Without this line, a white card on white would have no upper edge.
const hairline = '0 0 1px 0.5px rgba(0, 0, 0, .14)';

function shadow(height: number, shadowOpacity: number, shadowRadius: number, elevation: number) {
  const shadowOffset = { width: 0, height };
  return { shadowColor: '#000', shadowOffset, shadowOpacity, shadowRadius, elevation, boxShadow: hairline };
}

export const noShadow = { elevation: 0, shadowOpacity: 0, boxShadow: '0 0 transparent' };

export const elevation = {
  Level1: shadow(1, 0.18, 1, 1),
  Level2: shadow(1, 0.2, 1.41, 2),
  Level3: shadow(1, 0.22, 2.22, 3),
  Level4: shadow(2, 0.23, 2.62, 4),
  Level8: shadow(4, 0.3, 4.65, 8),
  Level12: shadow(6, 0.37, 7.49, 12),
  Level16: shadow(8, 0.44, 10.32, 16),
  Level24: shadow(12, 0.58, 16, 24),
};
