import { createContext, type ReactNode, use } from 'react';
import {
  Platform,
  StyleSheet,
  Text as PlainText,
  type TextProps as PlainTextProps,
  type TextStyle,
} from 'react-native';
import { maxFontScale, useSystemFontScale } from '#/platform/screen';
import { t, type TextKey, useLanguage } from '../texts';
import {
  darkenedOn,
  familyOf,
  lineHeightOf,
  type TextSizeName,
  type Theme,
  type ThemeColorName,
  useTheme,
} from '../theme';

export interface TextProps extends Omit<PlainTextProps, 'children'> {
  /** A key of the text tables; children are drawn as they are. */
  text?: TextKey;
  children?: ReactNode;
  size?: TextSizeName | number;
  weight?: '400' | '500' | '600' | '700';
  /** A colour of the theme by name, or any colour. */
  color?: ThemeColorName | (string & {});
  align?: TextStyle['textAlign'];
}

/** For what colleagues write: below two thousand empty lines nobody would find what others have written. */
export const maxLines = 20;

const InsideText = createContext(false);

// These makers' systems cut off the last letter of a text that does not end in a blank.
const cutsLastLetter =
  Platform.OS === 'android' && /^(xiaomi|redmi|mi|poco|oppo|one)/i.test(Platform.constants.Fingerprint ?? '');

// Android has only the upright letters of a typeface that was loaded, and would take slanted ones from another.
const upright = Platform.OS === 'android' && ({ fontStyle: 'normal' } as const);

// React Native for Android limits the size of letters, but not of lines: https://github.com/react/react-native/issues/56578
const useBeyondLimit = Platform.OS === 'android' ? (limit: number) => useSystemFontScale() > limit : () => false;

export function colorOf(theme: Theme, color: string | null | undefined): string | undefined {
  return color ? ((theme.Colors as Record<string, string | null>)[color] ?? color) : undefined;
}

/** For words in one of a firm's own colours on a light ground: most of these are too pale, and are drawn darker. */
export function readableColorOf(theme: Theme, color: string): string | undefined {
  const wanted = colorOf(theme, color);
  // Cards are white, grey or tinted; none is darker than this.
  const { ProgressBackground, PrimaryDarkColor } = theme.Colors;
  return wanted && darkenedOn(ProgressBackground, wanted, PrimaryDarkColor);
}

// The theme's other colours may stand on dark grounds. The last one is the grey of some pages.
const onLightGrounds = new Set([
  'PrimaryColor',
  'AccentColor',
  'SecondaryColor',
  'SecondaryTextColor',
  'SecondaryMenuBackground',
  'CombinationTitleColor',
  'ScoreIconColor',
  'ErrorColor',
  '#8D919C',
]);

export function Text({ text, children, size, weight, color, align, style, ...rest }: TextProps) {
  const theme = useTheme();
  useLanguage();
  const isInside = use(InsideText);
  const own = StyleSheet.flatten(style) ?? {};
  const content = text ? t(text) : children;

  // A text inside another one takes over what it doesn't set itself.
  // Browsers would otherwise make it as wide as its longest word, however little room there is.
  const outer: TextStyle = isInside
    ? {}
    : { color: theme.Colors.PrimaryTextColor, fontSize: theme.Text.TextSize, minWidth: 0, maxWidth: '100%' };
  const wantsFamily = !isInside || weight || own.fontWeight || own.fontFamily;
  const appearance: { -readonly [Key in keyof TextStyle]: TextStyle[Key] } = { ...outer };
  if (size) appearance.fontSize = typeof size === 'number' ? size : theme.Text[size];
  if (color) appearance.color = (onLightGrounds.has(color) ? readableColorOf : colorOf)(theme, color);
  if (align) appearance.textAlign = align;
  const fontSize = own.fontSize ?? appearance.fontSize;
  if (fontSize) appearance.lineHeight = lineHeightOf(theme.Fonts.Default, fontSize);

  // Beyond the limit, set both here instead of leaving it to the system.
  const limit = rest.maxFontSizeMultiplier ?? maxFontScale;
  const isBeyondLimit = useBeyondLimit(limit);
  const lineHeight = own.lineHeight ?? appearance.lineHeight;
  const limited: TextStyle | false = isBeyondLimit && {
    fontSize: fontSize && fontSize * limit,
    lineHeight: lineHeight && lineHeight * limit,
  };

  const drawn = (
    <PlainText
      maxFontSizeMultiplier={maxFontScale}
      allowFontScaling={!isBeyondLimit}
      // The first level is the title of the page.
      aria-level={rest.role === 'heading' ? 2 : undefined}
      {...rest}
      style={[
        appearance,
        own,
        limited,
        upright,
        wantsFamily && familyOf(own.fontFamily ?? theme.Fonts.Default, own.fontWeight ?? weight ?? '400'),
      ]}
    >
      {cutsLastLetter && typeof content === 'string' && !content.endsWith(' ') ? `${content} ` : content}
    </PlainText>
  );
  const isPlain = typeof content === 'string' || typeof content === 'number';
  return isInside || isPlain ? drawn : <InsideText value={true}>{drawn}</InsideText>;
}
