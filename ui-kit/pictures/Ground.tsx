import { Circle, Path, Rect } from '../base/svg';
import type { Tones } from './Scene';

/** The background of pictures that are 160 wide and stand at a height of 104. */
export function Ground({ main, accent, gold }: Tones) {
  return (
    <>
      <Circle cx={80} cy={58} r={54} fill={main} fillOpacity={0.09} />
      <Circle cx={80} cy={58} r={40} fill="#FFFFFF" fillOpacity={0.5} />
      <Rect x={10} y={104} width={140} height={4} rx={2} fill={main} fillOpacity={0.28} />
      <Path
        d="M20 104c-9-5-12-14-10-22 8 3 12 12 10 22zM20 104c9-5 12-14 10-22-8 3-12 12-10 22z"
        fill={main}
        fillOpacity={0.5}
      />
      <Path d="M20 104c-6-9-6-22 0-31 6 9 6 22 0 31z" fill={main} fillOpacity={0.75} />
      <Circle cx={136} cy={24} r={3} fill={gold} />
      <Circle cx={24} cy={38} r={2.5} fill={accent} />
    </>
  );
}
