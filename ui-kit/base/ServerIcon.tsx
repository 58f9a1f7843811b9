import createIconSet from '@expo/vector-icons/createIconSet';
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import { memo } from 'react';
import { Icon, type IconStyleProps, type SolidIconName, useIconStyle } from './Icon';
import { drawingOf } from './iconDrawings';
import { lazyHook } from './lazyHook';
import { SolidSet } from './SolidSet';

// The solid font has no brand icons, although its glyph map names them. They are in a font of their own.
const useBrandIcons = lazyHook(async () => {
  const { brands } =
    await import('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free_meta.json');
  const font = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Brands.ttf');
  return { names: new Set(brands), Glyph: createIconSet(glyphs, 'FontAwesome5Free-Brand', font) };
});

// The bundler adds the drawings of icons that a module names. The server uses these on the home screen, which would
// otherwise load the icon font.
void ['star', 'coins', 'shopping-bag', 'smile', 'ban'];

const glyphNameOf = (name: string) => name.trim().replaceAll(' ', '-');

/** Returns true if there is an icon with this name. The server writes spaces instead of dashes. */
export function isIconName(name: string): boolean {
  return Object.hasOwn(glyphs, glyphNameOf(name));
}

interface Props extends IconStyleProps {
  name: string | null | undefined;
}

/** An icon that the server names. Renders nothing for an unknown name. */
export const ServerIcon = memo(function ServerIcon({ name, ...rest }: Props) {
  if (!name || !isIconName(name)) return null;
  const glyph = glyphNameOf(name) as SolidIconName;
  return drawingOf('solid', glyph) ? <Icon name={glyph} {...rest} /> : <FontIcon name={glyph} {...rest} />;
});

function FontIcon({ name, ...rest }: IconStyleProps & { name: SolidIconName }) {
  const appearance = { ...useIconStyle(rest), allowFontScaling: false, 'aria-hidden': true };
  const brandIcons = useBrandIcons();
  return brandIcons?.names.has(name) ? (
    <brandIcons.Glyph name={name} {...appearance} />
  ) : (
    <SolidSet name={name} {...appearance} />
  );
}
