import { baseEntries } from './baseEntries';
import { dialogEntries } from './dialogEntries';
import type { GalleryEntry } from './GalleryEntry';
import { missionEntries } from './missionEntries';
import { pictureEntries } from './pictureEntries';
import { widgetEntries } from './widgetEntries';

/** What the gallery shows, by area. Each area has a file of its own beside its components or here. */
export const galleryAreas: Record<string, GalleryEntry[]> = {
  Base: baseEntries,
  Dialog: dialogEntries,
  Missions: missionEntries,
  Pictures: pictureEntries,
  Widgets: widgetEntries,
};
