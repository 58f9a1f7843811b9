import { useTenant, useTheme } from '#/ui-kit/theme';

/** Returns the color of main buttons and marks on contest screens. */
export function useContestColor(): string {
  const { Colors } = useTheme();
  return Colors[useTenant().contestColor];
}
