import type { ComponentType } from 'react';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import type { ScreenName } from './routes/routes';

/** A page whose module may be loaded before its route is opened. */
export type MaybeLazy = ComponentType & { prefetch?(): Promise<void> };

/** What a feature puts into the shell. Everything here is small; what it leads to is loaded when it is needed. */
export interface Feature {
  screens: { readonly [P in ScreenName]?: MaybeLazy };
  /** Lies over all pages, in front of them; draws nothing as long as it has nothing to say. */
  overlay?: ComponentType;
  /** Lies over the pages of somebody who is signed in, beside the drawer. */
  mainOverlay?: ComponentType;
  /** Stands above the drawer's menu, for the tenants that have it. */
  drawerCard?: ComponentType;
  /** For developers: areas of the gallery, each with the pieces that it shows. */
  gallery?: Readonly<Record<string, () => Promise<readonly GalleryEntry[]>>>;
}

const features: Feature[] = [];

/** Once, before the first page is drawn. */
export function setFeatures(all: readonly Feature[]): void {
  features.splice(0, features.length, ...all);
}

/** Read while drawing, never while a module loads: until then nobody has told the shell what there is. */
export const allFeatures = (): readonly Feature[] => features;

/** What all features have put into one place of the shell. */
export function slot<K extends keyof Feature>(name: K): NonNullable<Feature[K]>[] {
  return features.flatMap((feature) => (feature[name] ? [feature[name] as NonNullable<Feature[K]>] : []));
}
