import { Circle, Path, Svg } from '#/ui-kit/base/svg';
import { star } from '#/ui-kit/pictures/shapes';
import { tonesOf } from '#/ui-kit/pictures/tonesOf';
import { useTheme } from '#/ui-kit/theme';

/** A finish flag or a medal. */
export function EndPicture({ name }: { name: 'flag' | 'medal' }) {
  const { main, accent, dark, paper, gold } = tonesOf(useTheme());
  return (
    <Svg width={100} height={100} aria-hidden>
      {name === 'flag' ? (
        <>
          <Path d="M30 20h44l-6 16 6 16H30z" fill={paper} stroke={dark} strokeWidth={3} strokeLinejoin="round" />
          <Path
            d="M30 20h11v11H30zM52 20h11v11H52zM41 31h11v10H41zM63 31h6.9l-2 5 2 5H63zM30 41h11v11H30zM52 41h11v11H52z"
            fill={dark}
          />
          <Path d="M30 17v66" stroke={main} strokeWidth={5} strokeLinecap="round" />
          <Path d={star(60, 70, 12)} fill={gold} />
        </>
      ) : (
        <>
          <Path d="M33 14h14l11 30H46z" fill={accent} />
          <Path d="M67 14H53L42 44h12z" fill={main} />
          <Circle cx={50} cy={62} r={22} fill={gold} />
          <Path d={star(50, 62, 13)} fill="#FFFFFF" />
        </>
      )}
    </Svg>
  );
}
