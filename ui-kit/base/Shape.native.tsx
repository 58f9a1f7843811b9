import Svg, { Path } from 'react-native-svg';
import type { ShapeProps } from './Shape';

/** A drawing in one colour. Screen readers pass over it. */
export function Shape({ outline, color, ...rest }: ShapeProps) {
  return (
    <Svg {...rest} aria-hidden>
      <Path d={outline} fill={color} />
    </Svg>
  );
}
