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

function OutlineIcon(props: Omit<ComponentProps<typeof SolidIcon>, 'name'> & { name: OutlineIconName }) {
  const Glyph = useOutlineSet();
  return Glyph && <Glyph {...props} />;
}

interface Looks {
  size?: number;
  color?: ThemeColorName | (string & {});
  style?: StyleProp<TextStyle>;
}

/** A solid icon by name, or one of the finer set with `outline`. Screen readers pass over it. */
export type IconProps = Looks & ({ name: SolidIconName; outline?: never } | { outline: OutlineIconName; name?: never });

export const Icon = memo(function Icon({ name, outline, size = 16, color = 'PrimaryTextColor', style }: IconProps) {
  const theme = useTheme();
  const looks = { size, color: colorOf(theme, color), style, allowFontScaling: false, 'aria-hidden': true };
  return outline ? <OutlineIcon name={outline} {...looks} /> : <SolidIcon name={name} {...looks} />;
});

/** Whether the solid set has an icon of this name as the server writes it: with blanks for dashes. */
export function isIconName(name: string): boolean {
  return Object.hasOwn(solidGlyphs, name.trim().replaceAll(' ', '-'));
}

/** An icon that the server names. A name that the set doesn't know draws nothing. */
export function ServerIcon({ name, ...looks }: Looks & { name: string | null | undefined }) {
  if (!name || !isIconName(name)) return null;
  return <Icon name={name.trim().replaceAll(' ', '-') as SolidIconName} {...looks} />;
}
