import type { StyleProp, ViewStyle } from 'react-native';
import { Svg } from '../base/svg';
import { useTheme } from '../theme';
import { emblems } from './emblems';
import type { Scene } from './Scene';
import { scenes } from './scenes';
import { tonesOf } from './tonesOf';

const pictures = { ...emblems, ...scenes } satisfies Record<string, Scene>;

export type PictureName = keyof typeof pictures;

export const pictureNames = Object.keys(pictures) as PictureName[];

export interface PictureProps {
  name: PictureName;
  /** The longer side. Or set `width` and `height`, as numbers or percentages. */
  size?: number;
  width?: number | string;
  height?: number | string;
  /** Replace the theme's main, dark and accent colors. */
  fill?: string;
  fillStroke?: string;
  fillSecondary?: string;
  opacity?: number;
  /** Covers the whole area instead of fitting into it. */
  isCover?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A picture in the tenant's colors. Screen readers skip it. */
export function Picture({
  name,
  size,
  width,
  height,
  fill,
  fillStroke,
  fillSecondary,
  isCover,
  ...rest
}: PictureProps) {
  const tones = tonesOf(useTheme());
  const scene: Scene = pictures[name];
  const scale = (size ?? scene.width) / Math.max(scene.width, scene.height);
  return (
    <Svg
      {...rest}
      width={width ?? scene.width * scale}
      height={height ?? scene.height * scale}
      viewBox={`0 0 ${scene.width} ${scene.height}`}
      preserveAspectRatio={isCover ? 'xMidYMid slice' : 'xMidYMid meet'}
      fill="none"
      aria-hidden
    >
      {scene.render({
        ...tones,
        main: fill ?? tones.main,
        accent: fillSecondary ?? tones.accent,
        dark: fillStroke ?? tones.dark,
      })}
    </Svg>
  );
}
