/*
 * Turns items into a row of tabs and picks the layout by their number: one or two share a plain
 * row, and from three on they lie in a `Strip` that scrolls. The menu looks up the active item by
 * `activeItemValue` and scrolls to it, while each `Pill` works out for itself whether it is
 * active. A press goes from the pill to `onItemSelected`, and the highlight moves when the caller
 * passes the new value back.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useCallback, useEffect, useRef } from 'react';
import {
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { getMemberValue } from '#/data/core';
import { useFontScale } from '#/platform/screen';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { useLoadStatus } from '../loadStatus';
import { readableOn, useTheme } from '../theme';
import { equalShares } from './equalShares';
import { isSameValue, type SelectorProps, titleOf, valueOf } from './selectorItems';
import { Strip } from './Strip';

export interface ISecondaryMenuProps<Item extends object = object> extends SelectorProps<Item> {
  /** The name of the property with a count, shown in parentheses after the caption. */
  countMember?: string;
  showSingleItem?: boolean;
  singleContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  activeItemStyle?: StyleProp<ViewStyle>;
  itemTextStyle?: StyleProp<TextStyle>;
  activeItemTextStyle?: StyleProp<TextStyle>;
  /** Renders the content of a pill, or the whole pill with `showMyComponent`. */
  renderItem?: (item: Item, isActive: boolean, scrollTo: (index: number) => void) => ReactNode;
  /**
   * Has an effect only together with `renderItem`. The caller's component then has to handle
   * presses itself, because no `Pill` surrounds it.
   */
  showMyComponent?: boolean;
}

/**
 * The distance per index that scrolling assumes, whatever the real widths of the pills are. Index
 * 3 at a font scale of 1.5 scrolls to 3 × 150 = 450.
 */
const stepPoints = 100;

/** A row of pills. More than two scroll sideways. */
export function SecondaryMenu<Item extends object>(props: ISecondaryMenuProps<Item>) {
  const { items, valueMember, activeItemValue } = props;
  const { Colors, Space } = useTheme();
  const strip = useRef<ScrollViewInstance>(null);
  const { isLoading } = useLoadStatus();
  // The pills grow with the letters.
  const step = stepPoints * useFontScale();
  // Keeps its identity until the font scale changes, or the effect below would run on each render
  // and undo the user's scrolling. With one or two pills no `Strip` is mounted, so the ref is null
  // and the call does nothing.
  const scrollTo = useCallback((index: number) => strip.current?.scrollTo({ x: step * index, animated: true }), [step]);

  // Scrolls to the active item, which may also change without a press.
  const activeIndex = items?.findIndex((item) => isSameValue(valueOf(item, valueMember), activeItemValue)) ?? -1;
  // Without a match the index is -1, and the strip stays where it is.
  useEffect(() => {
    if (activeIndex >= 0) scrollTo(activeIndex);
  }, [activeIndex, scrollTo]);

  // Keeps the space free, or the menu would push down the content below when it appears.
  if (!items && isLoading) return <View style={[styles.placeholder, { marginVertical: Space.MidSmall }]} />;
  // Items still unset here are no longer loading, so no space is kept for them.
  if (!items || (items.length === 1 && !props.showSingleItem)) return null;
  const isScrollable = items.length > 2;

  const pills = items.map((item, index) => {
    const value = valueOf(item, valueMember);
    // The index keeps the keys distinct if two items have the same value.
    const key = `${String(value)}_${index}`;
    if (props.renderItem && props.showMyComponent) {
      return <View key={key}>{props.renderItem(item, isSameValue(value, activeItemValue), scrollTo)}</View>;
    }
    return <Pill key={key} menu={props} item={item} index={index} count={items.length} scrollTo={scrollTo} />;
  });
  // Clips the pills at the rounded ends while they scroll. A `containerStyle` may reach from edge to edge.
  const hasTrack = isScrollable && !props.containerStyle;
  return (
    <View
      role="tablist"
      style={[
        styles.row,
        { marginVertical: Space.MidSmall },
        !isScrollable && [styles.wrapping, { columnGap: Space.MidSmall }],
        hasTrack && [styles.track, { marginHorizontal: Space.Small, borderRadius: Space.Large }],
        props.singleContainerStyle,
      ]}
    >
      {isScrollable ? (
        <Strip
          ref={strip}
          contentStyle={[
            styles.pills,
            { paddingHorizontal: Space.Small, backgroundColor: Colors.GrayBackground, borderRadius: Space.Large },
            props.containerStyle,
          ]}
        >
          {pills}
        </Strip>
      ) : (
        pills
      )}
    </View>
  );
}

interface PillProps<Item extends object> {
  menu: ISecondaryMenuProps<Item>;
  item: Item;
  index: number;
  count: number;
  scrollTo: (index: number) => void;
}

function Pill<Item extends object>({ menu, item, index, count, scrollTo }: PillProps<Item>) {
  const { Colors, Elevation, Space } = useTheme();
  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = Colors;
  const value = valueOf(item, menu.valueMember);
  const isActive = isSameValue(value, menu.activeItemValue);
  // The gradient needs both theme colors. An `activeItemStyle` switches it off, since the gradient
  // layer would cover a background color set there.
  const isGradient = isActive && !menu.activeItemStyle && !!start && !!end;
  const isScrollable = count > 2;

  // Scrolls before it reports, so the pill comes into view even if the caller keeps the old value.
  // An active pill reports another press only while it has the gradient; in the other look,
  // pressing it again just scrolls. Without `onItemSelected` nothing happens.
  const press = () => {
    if (!menu.onItemSelected) return;
    scrollTo(index);
    if (!isActive || isGradient) menu.onItemSelected(item);
  };
  // Between neighbors that scroll, the two margins add up; the first and the last pill have none
  // at their outer sides.
  const shape: ViewStyle = {
    borderRadius: Space.Large,
    padding: Space.Small,
    // Two pills share the row. The bold text of the active one needs the space.
    paddingHorizontal: isScrollable ? Space.Small : 0,
    // Two pills may wrap, and margins at one side would then look crooked.
    marginLeft: !isScrollable || index === 0 ? 0 : Space.MidSmall,
    marginRight: !isScrollable || index === count - 1 ? 0 : Space.MidSmall,
  };
  const activeFill = isGradient ? start : Colors.SecondaryMenuBackground;
  // The text color is chosen to be readable on `fill`, so under a gradient the start color stands
  // for the whole area.
  const fill = isActive ? activeFill : Colors.GrayBackground;
  return (
    <Touchable
      eventName={`secondary_menu_${String(value)}`}
      role="tab"
      aria-selected={isActive}
      hitSlop={10}
      activeOpacity={isActive ? 1 : 0.5}
      onPress={press}
      style={[
        styles.pill,
        !isScrollable && equalShares,
        shape,
        { backgroundColor: fill },
        isActive && !isGradient && [Elevation.Level3, styles.framed, { borderColor: Colors.DefaultBackground }],
        menu.itemStyle,
        isActive && menu.activeItemStyle,
      ]}
    >
      {isGradient && (
        <LinearGradient
          colors={[start, end]}
          start={{ x: 0, y: 0 }}
          end={{ x: 0.8, y: 0.5 }}
          style={[StyleSheet.absoluteFill, { borderRadius: Space.Large }]}
        />
      )}
      {menu.renderItem ? (
        menu.renderItem(item, isActive, scrollTo)
      ) : (
        <Text
          size="TextSize"
          weight={isActive ? '700' : '400'}
          color={isActive ? readableOn(fill, Colors.DefaultBackground, Colors.PrimaryDarkColor) : 'PrimaryDarkColor'}
          align="center"
          numberOfLines={isScrollable ? 1 : 2}
          style={[menu.itemTextStyle, isActive && menu.activeItemTextStyle]}
        >
          {captionOf(item, menu)}
        </Text>
      )}
    </Touchable>
  );
}

/**
 * Tells a missing count from an empty one: undefined leaves the title alone, while null counts as
 * 0. For the title `Open`, a count of 3 gives `Open (3)` and null gives `Open (0)`.
 */
function captionOf<Item extends object>(item: Item, { titleMember, countMember }: ISecondaryMenuProps<Item>): string {
  const title = titleOf(item, titleMember);
  const count = countMember ? getMemberValue(item, countMember) : undefined;
  return count === undefined ? title : `${title} (${String(count ?? 0)})`;
}

const styles = StyleSheet.create({
  placeholder: { height: 40 },
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap', rowGap: 8 },
  track: { overflow: 'hidden' },
  pills: { flexGrow: 1, alignItems: 'center' },
  pill: { flexGrow: 1, flexBasis: 'auto', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  framed: { borderWidth: 2 },
});
