import { useTheme } from '#/ui-kit/theme';

/** Groups take turns with these. */
export function useGroupColors(): readonly string[] {
  const { Colors } = useTheme();
  return [Colors.PrimaryColor, Colors.SecondaryBackground, Colors.ActiveGreen];
}
