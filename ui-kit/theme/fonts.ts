import { useEffect, useState } from 'react';
import { Platform, type TextStyle } from 'react-native';
import { loadFonts } from '#/platform/fonts';
import { leagueSpartan, montserrat, openSans, poppins, type FontWeights } from './fontFiles';
import { useTheme } from './useTheme';

/** Fonts by the names that tenants use. Free fonts replace the two commercial ones. */
const fontFiles: Record<string, FontWeights> = {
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

/** Returns the style for a font in a weight. On phones, each weight is a family of its own. */
export function familyOf(name: string, weight: TextStyle['fontWeight']): TextStyle {
  if (!fontFiles[name]) return { fontFamily: name, fontWeight: weight };
  const family = name + suffixes[weightIndex(weight)];
  // The family already has its weight. With a `fontWeight`, the letters would become even bolder.
  const fontWeight = 'normal';
  if (Platform.OS === 'web') return { fontFamily: `"${family}", system-ui, sans-serif`, fontWeight };
  // With its font padding, Android would render all text too high.
  return { fontFamily: family, fontWeight, includeFontPadding: false };
}

/** Returns a line height for the font whose own one cuts off the dots of "Ü" and "İ". */
export function lineHeightOf(name: string, fontSize: number): number | undefined {
  return name === 'League Spartan' ? Math.round(fontSize * 1.3) : undefined;
}

function loadFont(name: string): Promise<void> {
  const files = (fontFiles[name] ?? []).map((file, index) => [name + suffixes[index], file] as const);
  // Every screen has regular and bold text, so these two are needed first.
  return loadFonts(Object.fromEntries(files), [name, `${name}_bold`]);
}

/** Loads the tenant's font. Returns false until it can be used. Browsers don't wait, but swap it in later. */
export function useTenantFont(): boolean {
  const name = useTheme().Fonts.Default;
  const [isReady, setReady] = useState(Platform.OS === 'web');
  useEffect(() => {
    const done = () => setReady(true);
    loadFont(name).then(done, (error: unknown) => {
      console.warn(`Could not load the font ${name}`, error);
      done();
    });
  }, [name]);
  return isReady;
}
