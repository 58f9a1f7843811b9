/*
 * Draws a row of tabs that doesn't scroll. The caller owns the active value: a press passes the
 * tab's value to `onPress`, and the look changes once `active` does. The text size depends on the
 * screen width and the font scale together.
 */
import { StyleSheet, View } from 'react-native';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Text, Touchable } from '../base';
import { Drawing, type DrawingName } from '../pictures/Drawing';
import { useTheme } from '../theme';

export interface TabItem<Value> {
  value: Value;
  title: string;
  eventName: string;
  drawing: DrawingName;
  /**
   * Blocks the press and dims picture and title, while the box around them keeps its color.
   */
  isDisabled?: boolean;
}

interface TabRowProps<Value> {
  tabs: readonly TabItem<Value>[];
  active: Value;
  onPress: (value: Value) => void;
}

/**
 * Multiplied by `scale`, which never enlarges it: at a width of 320 and a font scale of 1 the
 * factor is 320 / 360 = 0.89, which gives about 10.7. At a width of 400 it is capped at 1.
 */
const fontSize = 12;
/** Narrower screens get smaller text. */
const fullSizeWidth = 360;

/** Tabs of equal width, each with a picture above its title. */
export function TabRow<Value extends string | number>({ tabs, active, onPress }: TabRowProps<Value>) {
  const { Colors, Elevation } = useTheme();
  // Shrink the text on small phones and at a large font scale, or the longest word would break.
  const scale = Math.min(1, useScreenSize().width / fullSizeWidth / useFontScale());
  // Also decides whether there is a border: without this color in the theme, the active tab gets
  // none.
  const border = Colors.PrimaryLinearGradientStartColor;
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({ value, title, eventName, drawing, isDisabled }) => {
        // Compared strictly, so the number 1 and the string `1` are different values.
        const isActive = value === active;
        // Despite its name, `TabTextBackground` is the color of the text.
        const textColor = isActive ? Colors.TabTextBackground : Colors.PrimaryDarkColor;
        // `value` is also the key, so no two tabs may share one.
        return (
          <Touchable
            key={value}
            eventName={eventName}
            role="tab"
            aria-selected={isActive}
            disabled={isDisabled}
            onPress={() => onPress(value)}
            style={[
              styles.tab,
              Elevation.Level1,
              { backgroundColor: isActive ? Colors.TabBackground : Colors.LightGray },
              isActive && !!border && { borderWidth: 2, borderColor: border },
            ]}
          >
            <View style={[styles.face, isDisabled && styles.disabled]}>
              <Drawing name={drawing} size={24} fill={textColor} isFilled={isActive} />
              <Text
                size={fontSize * scale}
                weight={isActive ? '600' : '400'}
                color={textColor}
                align="center"
                numberOfLines={2}
                style={styles.label}
              >
                {title}
              </Text>
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, paddingVertical: 10 },
  tab: {
    flex: 1,
    minHeight: 60,
    justifyContent: 'center',
    borderRadius: 4,
    paddingVertical: 4,
    shadowColor: '#999',
  },
  face: { alignItems: 'center', gap: 2 },
  disabled: { opacity: 0.4 },
  label: { lineHeight: 16 },
});
