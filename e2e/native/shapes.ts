import type { Platform } from './bundles';

/** What decides how pages lie on a phone, in points. */
export interface Shape {
  width: number;
  height: number;
  /** Pixels to a point. */
  scale: number;
  /** How large the system's own bars are, which lie over the application. */
  top: number;
  bottom: number;
  /** How much larger than usual the owner wants letters. */
  letters: number;
}

export const shapes = {
  /** A small Android phone with three buttons below the pages. */
  small: { width: 360, height: 640, scale: 2, top: 24, bottom: 48, letters: 1 },
  /** Points that are no whole number of pixels. */
  wide: { width: 1080 / 2.625, height: 2400 / 2.625, scale: 2.625, top: 24, bottom: 24, letters: 1 },
  /** An iPhone with a round button below the screen. */
  round: { width: 375, height: 667, scale: 2, top: 20, bottom: 0, letters: 1 },
  long: { width: 390, height: 844, scale: 3, top: 47, bottom: 34, letters: 1 },
} satisfies Record<string, Shape>;

export const defaultShape: Record<Platform, Shape> = { android: shapes.wide, ios: shapes.long };
