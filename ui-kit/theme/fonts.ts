import { useEffect, useState } from 'react';
import { Platform, type TextStyle } from 'react-native';
import { loadFonts } from '#/platform/fonts';
import { leagueSpartan, montserrat, openSans, poppins, type Weights } from './typefaceFiles';
import { useTheme } from './useTheme';

/** By the names that the tenants use. Free typefaces stand in for the two commercial ones. */
const typefaces: Record<string, Weights> = {
  Poppins: poppins,
  'Poppins-Regular': poppins,
  Gotham: montserrat,
  Yellix: montserrat,
  'League Spartan': leagueSpartan,
  'Open Sans': openSans,
};

const suffixes = ['', '_medium', '_semi_bold', '_bold'] as const;

function weightIndex(weight: TextStyle['fontWeight']): number {
  if (weight === 'bold') return 3;
  const number = Number(weight);
  return number >= 700 ? 3 : number >= 600 ? 2 : number >= 500 ? 1 : 0;
}

/** The family that draws a typeface in a weight: phones know one weight to a family. */
export function familyOf(name: string, weight: TextStyle['fontWeight']): TextStyle {
  if (!typefaces[name]) return { fontFamily: name, fontWeight: weight };
  const family = name + suffixes[weightIndex(weight)];
  // The family has its weight already; asking for it again would make the platform thicken it once more.
  const fontWeight = 'normal';
  if (Platform.OS === 'web') return { fontFamily: `"${family}", system-ui, sans-serif`, fontWeight };
  // Android leaves room for a typeface's deepest letters, which no text has, and all words would stand too high.
  return { fontFamily: family, fontWeight, includeFontPadding: false };
}

/** For a typeface whose own lines are so low that they cut off the dots of "Ü" and "İ". */
export function lineHeightOf(name: string, fontSize: number): number | undefined {
  return name === 'League Spartan' ? Math.round(fontSize * 1.3) : undefined;
}

function loadTypeface(name: string): Promise<void> {
  const files = (typefaces[name] ?? []).map((file, index) => [name + suffixes[index], file] as const);
  // Every page has texts in regular and in bold letters.
  return loadFonts(Object.fromEntries(files), [name, `${name}_bold`]);
}

/**
 * Loads the typeface of the tenant in force, and no other. False until the first text can be drawn with it; a
 * browser draws at once and changes the letters when they are there.
 */
export function useTenantFont(): boolean {
  const name = useTheme().Fonts.Default;
  const [isReady, setReady] = useState(Platform.OS === 'web');
  useEffect(() => {
    const done = () => setReady(true);
    loadTypeface(name).then(done, (error: unknown) => {
      console.warn(`The typeface ${name} could not be loaded`, error);
      done();
    });
  }, [name]);
  return isReady;
}
