import type { ThemeColorName } from '#/ui-kit/theme';

export interface WheelSlice {
  id: string;
  label: string;
  /** The name of a theme color, or a hex color. */
  color: ThemeColorName | `#${string}`;
}

/** In clockwise order, starting at the top. */
export const wheelSlices: readonly WheelSlice[] = [
  { id: '1', label: 'TRIKO', color: 'PrimaryColor' },
  { id: '2', label: 'BLUZ', color: '#A782BA' },
  { id: '3', label: 'ETEK', color: 'TertiaryTextColor' },
  { id: '4', label: 'PANTALON', color: '#D46162' },
  { id: '5', label: 'AKSESUAR', color: 'AnnouncementBorder' },
  { id: '6', label: 'AYAKKABI', color: 'CombinationTitleColor' },
  { id: '7', label: 'ELBİSE', color: 'PrimaryColor' },
  { id: '8', label: 'MONT', color: '#A782BA' },
  { id: '9', label: 'KABAN', color: 'TertiaryTextColor' },
  { id: '10', label: 'KOZMETİK', color: '#D46162' },
];

export const sliceDegrees = 360 / wheelSlices.length;

/** Returns the slice at the top after the wheel has turned clockwise by `turned` degrees. */
export function sliceAtTop(turned: number): WheelSlice {
  const fromTop = ((-turned % 360) + 360) % 360;
  return wheelSlices[Math.floor(fromTop / sliceDegrees)] as WheelSlice;
}
