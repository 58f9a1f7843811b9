import { Circle, Path, Rect, Svg } from '#/ui-kit/base/svg';
import { useTheme } from '#/ui-kit/theme';

/** A signpost with a padlock, for missions that are still locked. */
export function LockedCamp() {
  const { Colors } = useTheme();
  return (
    <Svg width={50} height={80} viewBox="0 0 50 80" aria-hidden>
      <Rect x={22} y={44} width={6} height={34} rx={2} fill={Colors.AccentColor} />
      <Path d="M15 22v-6a10 10 0 0 1 20 0v6" fill="none" stroke={Colors.AccentColor} strokeWidth={5} />
      <Rect x={5} y={20} width={40} height={32} rx={7} fill={Colors.PrimaryColor} stroke="#FFFFFF" strokeWidth={2} />
      <Circle cx={25} cy={33} r={4} fill="#FFFFFF" />
      <Path d="M25 35v8" stroke="#FFFFFF" strokeWidth={3} strokeLinecap="round" />
    </Svg>
  );
}
