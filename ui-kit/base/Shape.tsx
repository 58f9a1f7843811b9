import { type StyleProp, View, type ViewStyle } from 'react-native';

export interface ShapeProps {
  outline: string;
  width: number;
  height: number;
  /** The measures of the outline. */
  viewBox: string;
  color: string | undefined;
  style?: StyleProp<ViewStyle>;
}

/** A drawing in one colour. Screen readers pass over it. */
export function Shape({ outline, width, height, viewBox, color, style }: ShapeProps) {
  return (
    <View aria-hidden style={[{ width, height }, style]}>
      <svg viewBox={viewBox} width={width} height={height} fill={color}>
        <path d={outline} />
      </svg>
    </View>
  );
}
