import { loadAsync } from 'expo-font';

/** Loads the files of a typeface, by family. Nothing can be drawn with one before. */
export const loadFonts = (files: Readonly<Record<string, number>>, _first: readonly string[]): Promise<void> =>
  loadAsync(files);
