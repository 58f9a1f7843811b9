import { baseEntries } from './baseEntries';
import { dialogEntries } from './dialogEntries';
import type { GalleryEntry } from './GalleryEntry';
import { menuEntries } from './menuEntries';
import { missionEntries } from './missionEntries';
import { pictureEntries } from './pictureEntries';
import { rankingEntries } from './rankingEntries';
import { valueEntries } from './valueEntries';
import { signInEntries } from './signInEntries';
import { widgetEntries } from './widgetEntries';

/** What the gallery shows, by area. Each area has a file of its own beside its components or here. */
export const galleryAreas: Record<string, GalleryEntry[]> = {
  Base: baseEntries,
  Dialog: dialogEntries,
  Menus: menuEntries,
  Missions: missionEntries,
  Pictures: pictureEntries,
  Rankings: rankingEntries,
  Values: valueEntries,
  'Sign-in': signInEntries,
  Widgets: widgetEntries,
};
