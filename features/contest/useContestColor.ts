import { useTenant, useTheme } from '#/ui-kit/theme';

/** What main buttons and marks wear on the pages of the contests. */
export function useContestColor(): string {
  const { Colors } = useTheme();
  return Colors[useTenant().contestColor];
}
