import { useSyncExternalStore } from 'react';
import { themeConst } from './themeConst';

const currentColors = () => themeConst.Colors;

/** Returns the current theme, and renders the component again when another tenant's settings are loaded. */
export function useTheme() {
  // Loading settings replaces the `Colors` object, so it is enough to watch that.
  useSyncExternalStore(themeConst.watch, currentColors, currentColors);
  const { AppTheme, LangCode, DefaultUrl, Colors, Fonts, Space, Text, Elevation } = themeConst;
  return { AppTheme, LangCode, DefaultUrl, Colors, Fonts, Space, Text, Elevation };
}

export type Theme = ReturnType<typeof useTheme>;
