/*
 * Wraps its children in a horizontal scroll view and lays a fade over each side where content is
 * hidden. Scrolling, layout and content size each report one measurement to `updateSizes`, which
 * combines it with the others and decides which fades show. The `ref` goes straight to the scroll
 * view, so a parent can scroll it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { useTheme } from '../theme';
import { hexIsLight } from '../theme/hexIsLight';

interface Props {
  children: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  ref?: Ref<ScrollViewInstance>;
}

/** A horizontal scroll view that fades out at each side where there is more. */
export function Strip({ children, contentStyle, ref }: Props) {
  const { Colors } = useTheme();
  // A ref, because measurements arrive often during scrolling and need no render by themselves.
  const sizes = useRef({ offset: 0, width: 0, content: 0 });
  const [hasMore, setMore] = useState({ before: false, after: false });
  // With a width of 300 and a content of 500, `rest` is 200: at offset 0 only `after` is set, at
  // 100 both, and at 200 only `before`.
  const updateSizes = (change: Partial<typeof sizes.current>) => {
    const { offset, width, content } = Object.assign(sizes.current, change);
    const rest = content - width;
    // Browsers also scroll to the touch area around the last entry, even if nothing is hidden.
    const before = rest > 1 && offset > 1;
    // While the width is still 0, all content would count as hidden.
    const after = width > 0 && rest - offset > 1;
    // Returning the last object spares a render when neither side changes.
    setMore((last) => (last.before === before && last.after === after ? last : { before, after }));
  };
  const { backgroundColor } = StyleSheet.flatten(contentStyle) ?? {};
  const isClear = typeof backgroundColor !== 'string' || backgroundColor === 'transparent';
  // `Fade` appends `00` for its transparent end, so the color has to be in the form #RRGGBB.
  const background = isClear ? Colors.DefaultBackground : backgroundColor;
  return (
    <View style={styles.frame}>
      <ScrollView
        ref={ref}
        horizontal
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => updateSizes({ offset: nativeEvent.contentOffset.x })}
        onLayout={({ nativeEvent }) => updateSizes({ width: nativeEvent.layout.width })}
        onContentSizeChange={(content) => updateSizes({ content })}
        contentContainerStyle={contentStyle}
      >
        {children}
      </ScrollView>
      {hasMore.before && <Fade background={background} style={styles.before} />}
      {hasMore.after && <Fade background={background} style={styles.after} />}
    </View>
  );
}

/** Fades to the background color. The arrow also shows that there is more if the edge lies between two entries. */
const Fade = ({ background, style }: { background: string; style: ViewStyle }) => (
  <View pointerEvents="none" style={[styles.fade, style]}>
    <LinearGradient
      colors={[`${background}00`, background]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 0 }}
      style={styles.half}
    />
    <View style={[styles.half, styles.end, { backgroundColor: background }]}>
      <Icon name="chevron-right" size={12} color={hexIsLight(background) ? 'SecondaryTextColor' : '#FFFFFF'} />
    </View>
  </View>
);

/**
 * `before` mirrors the fade, so it runs the other way and its arrow points left.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  fade: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row' },
  half: { width: 20 },
  end: { alignItems: 'center', justifyContent: 'center' },
  before: { left: 0, transform: [{ scaleX: -1 }] },
  after: { right: 0 },
});
