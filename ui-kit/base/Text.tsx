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
  /** A key of `ui-kit/texts`. Use `children` for any other text. */
  text?: TextKey;
  children?: ReactNode;
  size?: TextSizeName | number;
  weight?: '400' | '500' | '600' | '700';
  /** The name of a theme color, or any color. */
  color?: ThemeColorName | (string & {});
  align?: TextStyle['textAlign'];
}

const NestedTextContext = createContext(false);

// Phones of these makers cut off the last letter unless a space follows:
// https://github.com/react/react-native/issues/15114
const cutsLastLetter =
  Platform.OS === 'android' && /^(xiaomi|redmi|mi|poco|oppo|one)/i.test(Platform.constants.Fingerprint ?? '');

// Only upright fonts are loaded. For italics, Android would fall back to another font.
const upright = Platform.OS === 'android' && ({ fontStyle: 'normal' } as const);

// On Android, `maxFontSizeMultiplier` doesn't limit the line height: https://github.com/react/react-native/issues/56578
const useBeyondLimit = Platform.OS === 'android' ? (limit: number) => useSystemFontScale() > limit : () => false;

export function colorOf(theme: Theme, color: string | null | undefined): string | undefined {
  return color ? ((theme.Colors as Record<string, string | null>)[color] ?? color) : undefined;
}

/** Returns a color for text on a light background: the theme's own, or a darker one if that is too pale. */
export function readableColorOf(theme: Theme, color: string): string | undefined {
  const wanted = colorOf(theme, color);
  // No card is darker than this color.
  const { ProgressBackground, PrimaryDarkColor } = theme.Colors;
  return wanted && darkenedOn(ProgressBackground, wanted, PrimaryDarkColor);
}

// Colors that are only used on light backgrounds. The last one is the gray of some screens.
const colorsOnLight = new Set([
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
  const isNested = use(NestedTextContext);
  const ownStyle = StyleSheet.flatten(style) ?? {};
  const content = text ? t(text) : children;

  // A nested text inherits the rest. `minWidth` keeps browsers from making a text as wide as its longest word.
  const outer: TextStyle = isNested
    ? {}
    : { color: theme.Colors.PrimaryTextColor, fontSize: theme.Text.TextSize, minWidth: 0, maxWidth: '100%' };
  const needsFont = !isNested || weight || ownStyle.fontWeight || ownStyle.fontFamily;
  const appearance: { -readonly [Key in keyof TextStyle]: TextStyle[Key] } = { ...outer };
  if (size) appearance.fontSize = typeof size === 'number' ? size : theme.Text[size];
  if (color) appearance.color = (colorsOnLight.has(color) ? readableColorOf : colorOf)(theme, color);
  if (align) appearance.textAlign = align;
  const fontSize = ownStyle.fontSize ?? appearance.fontSize;
  const lineHeight = ownStyle.lineHeight ?? (fontSize ? lineHeightOf(theme.Fonts.Default, fontSize) : undefined);

  // Beyond the limit, scale the font and the line height here instead of leaving it to Android.
  const limit = rest.maxFontSizeMultiplier ?? maxFontScale;
  const isBeyondLimit = useBeyondLimit(limit);
  const measures: TextStyle = isBeyondLimit
    ? { fontSize: fontSize && fontSize * limit, lineHeight: lineHeight && lineHeight * limit }
    : { lineHeight };

  const element = (
    <PlainText
      maxFontSizeMultiplier={maxFontScale}
      allowFontScaling={!isBeyondLimit}
      // Level 1 is the screen's title.
      aria-level={rest.role === 'heading' ? 2 : undefined}
      {...rest}
      style={[
        appearance,
        ownStyle,
        measures,
        upright,
        needsFont && familyOf(ownStyle.fontFamily ?? theme.Fonts.Default, ownStyle.fontWeight ?? weight ?? '400'),
      ]}
    >
      {cutsLastLetter && !isNested ? <>{content} </> : content}
    </PlainText>
  );
  const isPlain = typeof content === 'string' || typeof content === 'number';
  return isNested || isPlain ? element : <NestedTextContext value={true}>{element}</NestedTextContext>;
}
