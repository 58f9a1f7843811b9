import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '#/ui-kit/base';
import { readableOn, useTheme } from '#/ui-kit/theme';

/** A count in the corner of a tile. Hidden unless there are several. */
export function CountMark({ count = 0, style }: { count?: number; style?: StyleProp<ViewStyle> }) {
  const { Colors } = useTheme();
  if (count <= 1) return null;
  return (
    <View style={[styles.mark, { backgroundColor: Colors.PrimaryColor }, style]}>
      <Text size="SmallSize" weight="700" color={readableOn(Colors.PrimaryColor, Colors.PrimaryInvertedColor)}>
        {count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    top: 8,
    right: 8,
    minWidth: 25,
    height: 25,
    borderRadius: 13,
    paddingHorizontal: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
