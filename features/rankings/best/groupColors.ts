import { useTheme } from '#/ui-kit/theme';

/** Returns the colors that groups alternate between. */
export function useGroupColors(): readonly string[] {
  const { Colors } = useTheme();
  return [Colors.PrimaryColor, Colors.SecondaryBackground, Colors.ActiveGreen];
}
