import type { Theme } from '../theme';
import type { Tones } from './Scene';

/** Returns the colors of the tenant's pictures and animations. */
export function tonesOf({ Colors }: Pick<Theme, 'Colors'>): Tones {
  return {
    main: Colors.PrimaryColor,
    // Some tenants have only one brand color. Their pictures need a second one.
    accent: Colors.AccentColor === Colors.PrimaryColor ? Colors.TertiaryColor : Colors.AccentColor,
    dark: Colors.PrimaryDarkColor,
    soft: Colors.ProgressBackground,
    paper: Colors.DefaultBackground,
    gold: '#F5B82E',
  };
}
