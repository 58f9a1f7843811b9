import { baseEntries } from '#/ui-kit/gallery/baseEntries';
import { dialogEntries } from '#/ui-kit/gallery/dialogEntries';
import type { GalleryEntry } from '#/ui-kit/gallery/GalleryEntry';
import { menuEntries } from '#/ui-kit/gallery/menuEntries';
import { pictureEntries } from '#/ui-kit/gallery/pictureEntries';
import { valueEntries } from '#/ui-kit/gallery/valueEntries';
import { widgetEntries } from '#/ui-kit/gallery/widgetEntries';
import { slot } from '../Feature';

const uiKitEntries: Record<string, readonly GalleryEntry[]> = {
  Base: baseEntries,
  Dialog: dialogEntries,
  Menus: menuEntries,
  Pictures: pictureEntries,
  Values: valueEntries,
  Widgets: widgetEntries,
};

type LoadEntries = () => Promise<readonly GalleryEntry[]>;

/** Returns the entries of the gallery by area: those of `ui-kit/` and of the features. */
export function galleryAreas(): Record<string, LoadEntries> {
  const uiKitAreas = Object.entries(uiKitEntries).map(([name, entries]) => [name, async () => entries] as const);
  return Object.assign({}, Object.fromEntries(uiKitAreas), ...slot('gallery'));
}
