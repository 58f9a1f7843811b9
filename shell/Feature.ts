import type { ComponentType } from 'react';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import type { ScreenName } from './routes/routes';

/** A screen. `prefetch` loads its module in advance if the screen is lazy. */
export type MaybeLazy = ComponentType & { prefetch?(): Promise<void> };

/** What a feature adds to the shell. Every start loads this, so use `import()` for anything large. */
export interface Feature {
  screens: { readonly [P in ScreenName]?: MaybeLazy };
  /** Rendered over the screens of signed-in users. */
  mainOverlay?: ComponentType;
  /** Shown above the menu of the drawer. */
  drawerCard?: ComponentType;
  /** Entries of the component gallery, by area. */
  gallery?: Readonly<Record<string, () => Promise<readonly GalleryEntry[]>>>;
}

const features: Feature[] = [];

/** Call this once, before the first render. */
export function setFeatures(all: readonly Feature[]): void {
  features.splice(0, features.length, ...all);
}

/** Call this while rendering. When modules load, the features aren't registered yet. */
export const allFeatures = (): readonly Feature[] => features;

/** Returns what all features add to one place of the shell. */
export function slot<K extends keyof Feature>(name: K): NonNullable<Feature[K]>[] {
  return features.flatMap((feature) => (feature[name] ? [feature[name] as NonNullable<Feature[K]>] : []));
}
