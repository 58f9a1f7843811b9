import type { Theme } from '../theme';
import type { Tones } from './Scene';

/** The colours in which a tenant's pictures and animations are drawn. */
export function tonesOf({ Colors }: Pick<Theme, 'Colors'>): Tones {
  return {
    main: Colors.PrimaryColor,
    // A firm with a single brand colour would otherwise get pictures of one colour.
    accent: Colors.AccentColor === Colors.PrimaryColor ? Colors.TertiaryColor : Colors.AccentColor,
    dark: Colors.PrimaryDarkColor,
    soft: Colors.ProgressBackground,
    paper: Colors.DefaultBackground,
    gold: '#F5B82E',
  };
}
