import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusSelectedOption } from '#/platform/focus';
import { type Box, useScreenSize } from '#/platform/screen';
import { useTheme } from '../theme';
import { useWindowInsets } from '../widgets/SafeAreaBottom';
import { AnchoredLayer, type AnchoredLayerProps } from '../widgets/AnchoredLayer';

export interface DropDownProps extends Omit<AnchoredLayerProps, 'render'> {
  /** Makes the list as wide as the anchor. */
  isField?: boolean;
  /** `radiogroup` for options (`MenuEntry`), `menu` for commands. */
  role?: 'radiogroup' | 'menu';
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const edge = 8;
const tallest = 300;
const shortest = 180;
const narrowest = 240;
const gap = 4;

/** A list that opens below its anchor, over the screen. */
export function DropDown({ isField, role = 'radiogroup', style, children, ...layer }: DropDownProps) {
  const { Colors, Elevation, Space } = useTheme();
  const screen = useScreenSize();
  const bars = useWindowInsets();
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  const renderList = (anchor: Box) => {
    const width = Math.min(screen.width - 2 * edge, Math.max(anchor.width, isField ? 0 : narrowest));
    const under = anchor.y + anchor.height + gap;
    const [highest, lowest] = [bars.top + edge, screen.height - bars.bottom - edge];
    const maxHeight = Math.min(tallest, Math.max(shortest, lowest - under), lowest - highest);
    const drawn = size ?? { width, height: maxHeight };
    return (
      <View
        ref={focusSelectedOption}
        role={role}
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        style={[
          styles.list,
          Elevation.Level4,
          {
            backgroundColor: Colors.DefaultBackground,
            borderRadius: Space.Small,
            width,
            maxHeight,
            // Near an edge of the screen, the list moves to stay visible.
            top: Math.max(highest, Math.min(under, lowest - drawn.height)),
            left: Math.max(edge, Math.min(anchor.x, screen.width - drawn.width - edge)),
            // Hidden until it is measured, or it could jump.
            opacity: size ? 1 : 0,
          },
          style,
        ]}
      >
        {children}
      </View>
    );
  };
  return <AnchoredLayer {...layer} render={renderList} />;
}

const styles = StyleSheet.create({
  list: { position: 'absolute', zIndex: 1, overflow: 'hidden' },
});
