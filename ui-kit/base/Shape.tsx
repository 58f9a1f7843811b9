import type { StyleProp, ViewStyle } from 'react-native';
import { Path, Sign } from './svg';

export interface ShapeProps {
  outline: string;
  width: number;
  height: number;
  viewBox: string;
  color: string | undefined;
  style?: StyleProp<ViewStyle>;
}

/** A drawing in one color. Screen readers skip it. */
export const Shape = ({ outline, color, ...rest }: ShapeProps) => (
  <Sign {...rest} aria-hidden>
    <Path d={outline} fill={color} />
  </Sign>
);
