import { Animated } from 'react-native';

/**
 * FlashList moves its sticky header by an empty input range while it has none. iOS divides by the length of the range,
 * and the whole list disappears. So this makes empty ranges longer.
 */
export function patchInterpolate(): void {
  const values = Animated.Value.prototype;
  const { interpolate } = values;
  values.interpolate = function (config) {
    const [from = 0, to, ...others] = config.inputRange;
    const isEmpty = from === to && !others.length;
    return interpolate.call(this, isEmpty ? { ...config, inputRange: [from - 1, from] } : config) as never;
  };
}
