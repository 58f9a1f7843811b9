import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusSelectedOption } from '#/platform/focus';
import { type Box, useScreenSize } from '#/platform/screen';
import { Text } from '../base/Text';
import { t } from '../texts';
import { useTheme } from '../theme';
import { Announce } from '../widgets/Announce';
import { useWindowInsets } from '../widgets/SafeAreaBottom';
import { AnchoredLayer, type AnchoredLayerProps } from '../widgets/AnchoredLayer';

export interface DropDownProps extends Omit<AnchoredLayerProps, 'render'> {
  /** Makes the list as wide as the anchor. */
  isField?: boolean;
  /** Says so in place of the options. */
  isLoading?: boolean;
  /** `radiogroup` for options (`MenuEntry`), `menu` for commands. */
  role?: 'radiogroup' | 'menu';
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const edge = 8;
const maxListHeight = 300;
const minListHeight = 180;
const minListWidth = 240;
const gap = 4;

/** A list that opens below its anchor, over the screen. */
export function DropDown({
  isField,
  isLoading = false,
  role = 'radiogroup',
  style,
  children,
  ...layer
}: DropDownProps) {
  const { Colors, Elevation, Space } = useTheme();
  const screen = useScreenSize();
  const insets = useWindowInsets();
  const [size, setSize] = useState<{ width: number; height: number } | null>(null);

  const renderList = (anchor: Box) => {
    const width = Math.min(screen.width - 2 * edge, Math.max(anchor.width, isField ? 0 : minListWidth));
    const belowAnchor = anchor.y + anchor.height + gap;
    const [topEdge, bottomEdge] = [insets.top + edge, screen.height - insets.bottom - edge];
    const maxHeight = Math.min(maxListHeight, Math.max(minListHeight, bottomEdge - belowAnchor), bottomEdge - topEdge);
    const listSize = size ?? { width, height: maxHeight };
    return (
      <View
        // Remount the list once it is loaded, to focus its selected option.
        key={String(isLoading)}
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
            top: Math.max(topEdge, Math.min(belowAnchor, bottomEdge - listSize.height)),
            left: Math.max(edge, Math.min(anchor.x, screen.width - listSize.width - edge)),
            // Hidden until it is measured, or it could jump.
            opacity: size ? 1 : 0,
          },
          style,
        ]}
      >
        {isLoading ? (
          <>
            <Text text="loading" color="SecondaryTextColor" style={styles.loading} />
            <Announce>{t('loading')}</Announce>
          </>
        ) : (
          children
        )}
      </View>
    );
  };
  return <AnchoredLayer {...layer} render={renderList} />;
}

const styles = StyleSheet.create({
  loading: { paddingHorizontal: 16, paddingVertical: 12 },
  list: { position: 'absolute', zIndex: 1, overflow: 'hidden' },
});
