import createIconSet from '@expo/vector-icons/createIconSet';
import glyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import { memo } from 'react';
import { Icon, type IconLooks, type SolidIconName, useLooks } from './Icon';
import { drawingOf } from './iconDrawings';
import { lazyHook } from './lazyHook';
import { SolidSet } from './SolidSet';

// The solid typeface lacks the trade marks that its table names; a sister typeface has them.
const useTradeMarks = lazyHook(async () => {
  const { brands } =
    await import('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free_meta.json');
  const font = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/FontAwesome5_Brands.ttf');
  return { names: new Set(brands), Glyph: createIconSet(glyphs, 'FontAwesome5Free-Brand', font) };
});

// The bundler adds the drawings of the icons that a module names. Servers name these on the home, which would otherwise
// load the icon font.
void ['star', 'coins', 'shopping-bag', 'smile', 'ban'];

const glyphNameOf = (name: string) => name.trim().replaceAll(' ', '-');

/** Whether there is an icon of this name as the server writes it: with blanks for dashes. */
export function isIconName(name: string): boolean {
  return Object.hasOwn(glyphs, glyphNameOf(name));
}

interface Props extends IconLooks {
  name: string | null | undefined;
}

/** An icon that the server names. A name that the set doesn't know draws nothing. */
export const ServerIcon = memo(function ServerIcon({ name, ...rest }: Props) {
  if (!name || !isIconName(name)) return null;
  const glyph = glyphNameOf(name) as SolidIconName;
  return drawingOf('solid', glyph) ? <Icon name={glyph} {...rest} /> : <TypefaceIcon name={glyph} {...rest} />;
});

function TypefaceIcon({ name, ...rest }: IconLooks & { name: SolidIconName }) {
  const appearance = { ...useLooks(rest), allowFontScaling: false, 'aria-hidden': true };
  const tradeMarks = useTradeMarks();
  return tradeMarks?.names.has(name) ? (
    <tradeMarks.Glyph name={name} {...appearance} />
  ) : (
    <SolidSet name={name} {...appearance} />
  );
}
