import { useEffect, useId, useState } from 'react';
import { Animated } from 'react-native';
import { Defs, LinearGradient, Path, type PathProps, Stop, Svg } from '../base/svg';
import { arcPath } from './arcPath';

export interface GradientStop {
  /** Per cent of the way. */
  offset: number;
  color: string;
}

export interface ProgressArcProps {
  /** Per cent. The arc is full at 100 and stays so beyond. */
  progress: number;
  size: number;
  strokeWidth: number;
  /** One colour, or a run of them. */
  color: string | readonly GradientStop[];
  /** Which way the run of colours goes. */
  direction?: 'down' | 'right';
  trackColor?: string;
  /** Degrees, clockwise from the top. */
  start?: number;
  sweep?: number;
}

// An animated component gets a mark for phones and a list of styles, which a browser's own elements don't know.
type Moving = PathProps & { collapsable?: boolean; style?: unknown };
const MovingPath = Animated.createAnimatedComponent(({ collapsable: _mark, style: _none, ...props }: Moving) => (
  <Path {...props} />
));

/** Moves from nothing to a share (0 to 1) and from there to the next one. What goes along with an arc uses it too. */
export function useFilling(share: number): Animated.Value {
  const [reached] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const run = Animated.timing(reached, { toValue: share, duration: 600, useNativeDriver: false });
    run.start();
    return () => run.stop();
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
      {/* The round ends of an arc without length would still show as a dot. */}
      {filled > 0 && (
        <MovingPath
          {...appearance}
          stroke={isPlain ? color : `url(#${gradientId})`}
          strokeDasharray={[length, length * 2]}
          strokeDashoffset={Animated.multiply(Animated.subtract(1, reached), length)}
        />
      )}
    </Svg>
  );
}
