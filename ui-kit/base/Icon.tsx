import type solidGlyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome5Free.json';
import type outlineGlyphs from '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialCommunityIcons.json';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type ThemeColorName, useTheme } from '../theme';
import { drawingOf } from './iconDrawings';
import { lazyHook } from './lazyHook';
import { Shape } from './Shape';
import { colorOf } from './Text';

export type SolidIconName = keyof typeof solidGlyphs;
export type OutlineIconName = keyof typeof outlineGlyphs;

export interface IconStyleProps {
  size?: number;
  color?: ThemeColorName | (string & {});
  style?: StyleProp<ViewStyle>;
}

export function useIconStyle({ size = 16, color = 'PrimaryTextColor', style }: IconStyleProps) {
  return { size, color: colorOf(useTheme(), color), style };
}

// Icon fonts, for names that the code doesn't contain as literals.
const useOutlineSet = lazyHook(async () => (await import('./OutlineSet')).OutlineSet);
const useSolidSet = lazyHook(async () => (await import('./SolidSet')).SolidSet);

type IconStyle = ReturnType<typeof useIconStyle>;

function OutlineFontIcon(props: IconStyle & { name: OutlineIconName }) {
  const OutlineSet = useOutlineSet();
  return OutlineSet && <OutlineSet {...props} allowFontScaling={false} aria-hidden />;
}

function SolidFontIcon(props: IconStyle & { name: SolidIconName }) {
  const SolidSet = useSolidSet();
  return SolidSet && <SolidSet {...props} allowFontScaling={false} aria-hidden />;
}

/** `name` is an icon of the solid set, `outline` one of the outline set. Screen readers skip both. */
export type IconProps = IconStyleProps &
  ({ name: SolidIconName; outline?: never } | { outline: OutlineIconName; name?: never });

export const Icon = memo(function Icon({ name, outline, ...rest }: IconProps) {
  const appearance = useIconStyle(rest);
  const drawing = outline ? drawingOf('outline', outline) : drawingOf('solid', name);
  if (!drawing) {
    return outline ? <OutlineFontIcon name={outline} {...appearance} /> : <SolidFontIcon name={name} {...appearance} />;
  }
  const { size, color, style } = appearance;
  const [width, shape] = drawing;
  return (
    <Shape
      outline={shape}
      width={(size * width) / 512}
      height={size}
      viewBox={`0 0 ${width} 512`}
      color={color}
      style={style}
    />
  );
});
