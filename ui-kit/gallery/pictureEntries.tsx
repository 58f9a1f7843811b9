import type { GalleryEntry } from './GalleryEntry';

export const pictureEntries: GalleryEntry[] = [];
