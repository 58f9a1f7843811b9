/*
 * Draws a row of dots, one for each of `count` pages, with the dot at `index` larger and in full
 * colour. It keeps no state: a press only hands the dot's zero-based position to `onPress`, and
 * the highlight moves once the parent passes a new `index`.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../base/Touchable';
import { useTheme } from '../theme';

interface PageDotsProps {
  count: number;
  index: number;
  /** Nobody swipes with a keyboard, but dots can be pressed. */
  onPress: (index: number) => void;
}

/** Where among the pages somebody is. */
export function PageDots({ count, index, onPress }: PageDotsProps) {
  const { Colors } = useTheme();
  return (
    <View style={styles.dots}>
      {Array.from({ length: count }, (_dot, at) => {
        const isActive = at === index;
        const size = isActive ? 10 : 6;
        // The two characters are appended as an alpha pair, so `AccentColor` has to be written as
        // #RRGGBB. 0x5A is 90 of 255, about 35% opaque.
        const backgroundColor = isActive ? Colors.AccentColor : `${Colors.AccentColor}5A`;
        return (
          <Touchable
            key={at}
            label={`${at + 1} / ${count}`}
            accessibilityState={{ selected: isActive }}
            hitSlop={{ top: 12, bottom: 12, left: 3, right: 3 }}
            onPress={() => onPress(at)}
            style={{ width: size, height: size, borderRadius: size / 2, backgroundColor }}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', height: 10, gap: 6, alignItems: 'center', justifyContent: 'center' },
});
