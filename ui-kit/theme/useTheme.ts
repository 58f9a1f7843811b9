import { useSyncExternalStore } from 'react';
import { themeConst } from './themeConst';

const currentColors = () => themeConst.Colors;

/** The theme in force. The component is drawn again when another tenant's settings are loaded. */
export function useTheme() {
  // Every load of settings builds a new colour record, so its identity tells that something changed.
  useSyncExternalStore(themeConst.watch, currentColors, currentColors);
  const { AppTheme, LangCode, DefaultUrl, Colors, Fonts, Space, Text, Elevation } = themeConst;
  return { AppTheme, LangCode, DefaultUrl, Colors, Fonts, Space, Text, Elevation };
}

export type Theme = ReturnType<typeof useTheme>;
