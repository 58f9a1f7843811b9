/*
 * Supplies the picture for dialogs that wait for a rival. The tenant's setting picks one of two
 * animated scenes, and without a setting the plain info icon is used. Both scenes last 90 frames,
 * or three seconds, and end as they began.
 */
import { Animated } from 'react-native';
import { along, type AnimationScene, Lottie, turning } from '#/ui-kit/animations';
import { Circle, Path, Svg } from '#/ui-kit/base/svg';
import type { DialogIconType } from '#/ui-kit/dialog';
import { tonesOf } from '#/ui-kit/pictures/tonesOf';
import { tenant, useTheme } from '#/ui-kit/theme';

const size = 100;
/**
 * Lays each moving part over the full drawing, so all parts share the same 100 by 100 coordinates.
 */
const layer = { position: 'absolute', left: 0, top: 0 } as const;

/**
 * Path of a head and shoulders centred on `x`. For 50, the head spans 42 to 58 and the shoulders
 * 37 to 63.
 */
const personAt = (x: number) => `M${x - 8} 42a8 8 0 1 0 16 0a8 8 0 1 0-16 0zM${x - 13} 70a13 16 0 0 1 26 0z`;

/** A magnifying glass that moves from person to person. */
const lens: AnimationScene = {
  frames: 90,
  framesPerSecond: 30,
  width: size,
  height: size,
  Draw: function Draw({ frame }) {
    const { main, accent, dark, paper } = tonesOf(useTheme());
    // The glass is drawn around x 50, so shifts of -24 and 24 put it at 26 and 74, close to the
    // outer people at 24 and 76.
    const translateX = along(frame, [0, -24], [45, 24], [90, -24]);
    // Rises on the way right and sinks on the way back, which makes the path a flat loop.
    const translateY = along(frame, [0, 0], [22, -6], [45, 0], [67, 6], [90, 0]);
    return (
      <>
        <Svg width={size} height={size}>
          <Path d={`${personAt(24)}${personAt(76)}`} fill={main} fillOpacity={0.4} />
          <Path d={personAt(50)} fill={main} />
        </Svg>
        <Animated.View style={[layer, { transform: [{ translateX }, { translateY }] }]}>
          <Svg width={size} height={size}>
            <Path d="M61 61l12 12" stroke={accent} strokeWidth={7} strokeLinecap="round" />
            <Circle cx={50} cy={49} r={16} fill={paper} fillOpacity={0.35} stroke={dark} strokeWidth={4} />
          </Svg>
        </Animated.View>
      </>
    );
  },
};

/** A radar beam that finds people. */
const radar: AnimationScene = {
  frames: 90,
  framesPerSecond: 30,
  width: size,
  height: size,
  Draw: function Draw({ frame }) {
    const { main, accent } = tonesOf(useTheme());
    // Fades a dot in over 4 frames and out over the next 32. The dot from 14 is gone at 50, before
    // the other starts at 52, and that one is gone at 88, before the scene ends. The starts fit
    // the beam, which turns 360 degrees in 90 frames: change its speed or a dot's place, and these
    // must change too.
    const found = (at: number) => ({ opacity: along(frame, [at, 0], [at + 4, 1], [at + 36, 0]) });
    return (
      <>
        <Svg width={size} height={size}>
          <Circle cx={50} cy={50} r={42} fill={main} fillOpacity={0.12} stroke={main} strokeWidth={2} />
          <Circle cx={50} cy={50} r={28} fill="none" stroke={main} strokeOpacity={0.5} strokeWidth={1.5} />
          <Circle cx={50} cy={50} r={14} fill="none" stroke={main} strokeOpacity={0.5} strokeWidth={1.5} />
        </Svg>
        <Animated.View style={[layer, { transform: [{ rotate: turning(frame, [0, 0], [90, 360]) }] }]}>
          <Svg width={size} height={size}>
            <Path d="M50 50L20.3 20.3A42 42 0 0 1 50 8z" fill={main} fillOpacity={0.45} />
            <Path d="M50 50V8" stroke={main} strokeWidth={2.5} />
          </Svg>
        </Animated.View>
        <Animated.View style={[layer, found(14)]}>
          <Svg width={size} height={size}>
            <Circle cx={70} cy={34} r={5} fill={accent} />
          </Svg>
        </Animated.View>
        <Animated.View style={[layer, found(52)]}>
          <Svg width={size} height={size}>
            <Circle cx={32} cy={66} r={5} fill={accent} />
          </Svg>
        </Animated.View>
      </>
    );
  },
};

/**
 * The keys are the values that the tenant's `duelWaiting` selects by.
 */
const scenes = { lens, radar };

/** Returns the icon of the dialogs that wait for a rival. */
export function waitingIcon(): DialogIconType {
  const { duelWaiting } = tenant;
  return duelWaiting ? <Lottie source={scenes[duelWaiting]} autoPlay style={{ width: size }} /> : 'info';
}
