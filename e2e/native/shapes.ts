import type { Platform } from './bundles';

/** A phone's screen, in points. */
export interface Shape {
  width: number;
  height: number;
  /** Pixels per point. */
  scale: number;
  /** Heights of the system bars, which cover the app. */
  top: number;
  bottom: number;
  /** The font scale in the user's settings. */
  fontScale: number;
}

export const shapes = {
  /** A small Android phone with a three-button navigation bar. */
  small: { width: 360, height: 640, scale: 2, top: 24, bottom: 48, fontScale: 1 },
  /** One point isn't a whole number of pixels. */
  wide: { width: 1080 / 2.625, height: 2400 / 2.625, scale: 2.625, top: 24, bottom: 24, fontScale: 1 },
  /** An iPhone with a home button. */
  round: { width: 375, height: 667, scale: 2, top: 20, bottom: 0, fontScale: 1 },
  long: { width: 390, height: 844, scale: 3, top: 47, bottom: 34, fontScale: 1 },
} satisfies Record<string, Shape>;

export const defaultShape: Record<Platform, Shape> = { android: shapes.wide, ios: shapes.long };
