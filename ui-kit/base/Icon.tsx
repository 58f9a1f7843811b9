import createIconSet from '@expo/vector-icons/createIconSet';
import solidGlyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import type outlineGlyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import { type ComponentProps, memo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { type ThemeColorName, useTheme } from '../theme';
import { loadedLater } from './loadedLater';
import { colorOf } from './Text';

export type SolidIconName = keyof typeof solidGlyphs;
export type OutlineIconName = keyof typeof outlineGlyphs;

const SolidIcon = createIconSet(
  solidGlyphs,
  'FontAwesome5Free-Solid',
  require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Solid.ttf'),
);

// The names of these icons make up a tenth of the application, so they come with the first one, as its typeface does.
const useOutlineSet = loadedLater(async () => {
  const glyphs = await import('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json');
  return createIconSet(
    glyphs.default,
    'material-community',
    require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf'),
  );
});

// The solid typeface lacks the trade marks that its table names; a sister typeface has them.
const useTradeMarks = loadedLater(async () => {
  const { brands } = await import('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free_meta.json');
  const font = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Brands.ttf');
  return { names: new Set(brands), Glyph: createIconSet(solidGlyphs, 'FontAwesome5Free-Brand', font) };
});

function OutlineIcon(props: Omit<ComponentProps<typeof SolidIcon>, 'name'> & { name: OutlineIconName }) {
  const Glyph = useOutlineSet();
  return Glyph && <Glyph {...props} />;
}

interface Looks {
  size?: number;
  color?: ThemeColorName | (string & {});
  style?: StyleProp<TextStyle>;
}

function useLooks({ size = 16, color = 'PrimaryTextColor', style }: Looks) {
  const theme = useTheme();
  return { size, color: colorOf(theme, color), style, allowFontScaling: false, 'aria-hidden': true };
}

/** A solid icon by name, or one of the finer set with `outline`. Screen readers pass over it. */
export type IconProps = Looks & ({ name: SolidIconName; outline?: never } | { outline: OutlineIconName; name?: never });

export const Icon = memo(function Icon({ name, outline, ...rest }: IconProps) {
  const looks = useLooks(rest);
  return outline ? <OutlineIcon name={outline} {...looks} /> : <SolidIcon name={name} {...looks} />;
});

const glyphNameOf = (name: string) => name.trim().replaceAll(' ', '-');

/** Whether there is an icon of this name as the server writes it: with blanks for dashes. */
export function isIconName(name: string): boolean {
  return Object.hasOwn(solidGlyphs, glyphNameOf(name));
}

/** An icon that the server names. A name that the set doesn't know draws nothing. */
export const ServerIcon = memo(function ServerIcon({ name, ...rest }: Looks & { name: string | null | undefined }) {
  const looks = useLooks(rest);
  const tradeMarks = useTradeMarks();
  if (!name || !isIconName(name)) return null;
  const glyph = glyphNameOf(name) as SolidIconName;
  return tradeMarks?.names.has(glyph) ? <tradeMarks.Glyph name={glyph} {...looks} /> : <SolidIcon name={glyph} {...looks} />;
});
