import { loadAsync } from 'expo-font';

/** Loads fonts by family name. Texts can't be rendered with a font before. */
export const loadFonts = (files: Readonly<Record<string, number>>, _first: readonly string[]): Promise<void> =>
  loadAsync(files);
