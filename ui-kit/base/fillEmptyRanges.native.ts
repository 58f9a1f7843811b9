import { Animated } from 'react-native';

/**
 * A list moves the heading that it holds in sight, and by an empty range while it holds none. An iPhone divides by the
 * range's length, and the whole list vanishes.
 */
export function fillEmptyRanges(): void {
  const values = Animated.Value.prototype;
  const { interpolate } = values;
  values.interpolate = function (config) {
    const [from = 0, to, ...others] = config.inputRange;
    const isEmpty = from === to && !others.length;
    return interpolate.call(this, isEmpty ? { ...config, inputRange: [from - 1, from] } : config) as never;
  };
}
