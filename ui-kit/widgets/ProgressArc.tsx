import { useEffect, useId, useState } from 'react';
import { Animated } from 'react-native';
import { Defs, LinearGradient, Path, type PathProps, Stop, Svg } from '../base/svg';
import { arcPath } from './arcPath';

export interface GradientStop {
  /** In percent. */
  offset: number;
  color: string;
}

export interface ProgressArcProps {
  /** In percent. Above 100, the arc is full. */
  progress: number;
  size: number;
  strokeWidth: number;
  /** A color or a gradient. */
  color: string | readonly GradientStop[];
  /** The direction of the gradient. */
  direction?: 'down' | 'right';
  trackColor?: string;
  /** Degrees, clockwise from the top. */
  start?: number;
  sweep?: number;
}

// `createAnimatedComponent` adds two props that SVG elements of browsers don't know.
type AnimatedPathProps = PathProps & { collapsable?: boolean; style?: unknown };
const AnimatedPath = Animated.createAnimatedComponent(
  ({ collapsable: _mark, style: _none, ...props }: AnimatedPathProps) => <Path {...props} />,
);

/** Animates from 0 to `share`, and from there to each later value. Also for things that move along with an arc. */
export function useFilling(share: number): Animated.Value {
  const [reached] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const animation = Animated.timing(reached, { toValue: share, duration: 600, useNativeDriver: false });
    animation.start();
    return () => animation.stop();
  }, [share, reached]);
  return reached;
}

/** An arc or a ring that fills up to a value. */
export function ProgressArc({
  progress,
  size,
  strokeWidth,
  color,
  direction = 'down',
  trackColor,
  start = 0,
  sweep = 360,
}: ProgressArcProps) {
  const gradientId = useId();
  const filled = Math.min(100, Math.max(0, progress)) / 100;
  const reached = useFilling(filled);
  const radius = (size - strokeWidth) / 2;
  const path = arcPath(size / 2, radius, start, sweep);
  const length = (2 * Math.PI * radius * sweep) / 360;
  const appearance = { d: path, fill: 'none', strokeWidth, strokeLinecap: 'round' as const };
  const isPlain = typeof color === 'string';

  return (
    <Svg width={size} height={size} aria-hidden>
      {!isPlain && (
        <Defs>
          <LinearGradient
            id={gradientId}
            gradientUnits="userSpaceOnUse"
            x1={0}
            y1={0}
            x2={direction === 'right' ? size : 0}
            y2={direction === 'down' ? size : 0}
          >
            {color.map((stop, index) => (
              <Stop key={index} offset={`${stop.offset}%`} stopColor={stop.color} />
            ))}
          </LinearGradient>
        </Defs>
      )}
      {trackColor && <Path {...appearance} stroke={trackColor} />}
      {/* Without any length, the round ends would still show as a dot. */}
      {filled > 0 && (
        <AnimatedPath
          {...appearance}
          stroke={isPlain ? color : `url(#${gradientId})`}
          strokeDasharray={[length, length * 2]}
          strokeDashoffset={Animated.multiply(Animated.subtract(1, reached), length)}
        />
      )}
    </Svg>
  );
}
