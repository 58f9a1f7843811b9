import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { getMemberValue } from '../../data/core';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { readableOn, useTheme } from '../theme';
import { equalShares } from './equalShares';
import { isSameValue, type SelectorProps, titleOf } from './selectorItems';

export interface ISecondaryMenuProps<Item extends object = object> extends SelectorProps<Item> {
  /** Name of the member with a count, shown in parentheses after the caption. */
  countMember?: string;
  showSingleItem?: boolean;
  singleContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<ViewStyle>;
  activeItemStyle?: StyleProp<ViewStyle>;
  itemTextStyle?: StyleProp<TextStyle>;
  activeItemTextStyle?: StyleProp<TextStyle>;
  /** Draws a pill's content; with `showMyComponent` the whole pill. */
  renderItem?: (item: Item, isActive: boolean, scrollTo: (index: number) => void) => ReactNode;
  showMyComponent?: boolean;
}

const stepPoints = 100;

/** A strip of pills. More than two scroll sideways. */
export function SecondaryMenu<Item extends object>(props: ISecondaryMenuProps<Item>) {
  const { items, valueMember = 'value', titleMember = 'title', activeItemValue, onItemSelected } = props;
  const { Colors, Elevation, Space } = useTheme();
  const strip = useRef<ScrollView>(null);
  const scrollTo = (index: number) => strip.current?.scrollTo({ x: stepPoints * index, animated: true });

  // The choice can change without a press, and must be in sight then, too.
  const activeIndex = items?.findIndex((item) => isSameValue(getMemberValue(item, valueMember), activeItemValue)) ?? -1;
  useEffect(() => {
    if (activeIndex >= 0) scrollTo(activeIndex);
  }, [activeIndex]);

  if (!items || (items.length === 1 && !props.showSingleItem)) return null;
  const scrolls = items.length > 2;

  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = Colors;

  const drawContent = (item: Item, isActive: boolean, fill: string) => {
    if (props.renderItem && !props.showMyComponent) return props.renderItem(item, isActive, scrollTo);
    const count = props.countMember ? getMemberValue(item, props.countMember) : undefined;
    const ink = isActive ? readableOn(fill, Colors.DefaultBackground, Colors.PrimaryDarkColor) : 'PrimaryDarkColor';
    return (
      <Text
        size="TextSize"
        weight={isActive ? '700' : '400'}
        color={ink}
        align="center"
        numberOfLines={scrolls ? 1 : 2}
        style={[props.itemTextStyle, isActive && props.activeItemTextStyle]}
      >
        {titleOf(item, titleMember)}
        {count !== undefined && ` (${String(count ?? 0)})`}
      </Text>
    );
  };

  const drawItem = (item: Item, index: number) => {
    const value = getMemberValue(item, valueMember);
    const isActive = isSameValue(value, activeItemValue);
    const key = `${String(value)}_${index}`;
    if (props.renderItem && props.showMyComponent) {
      return <View key={key}>{props.renderItem(item, isActive, scrollTo)}</View>;
    }
    const isGradient = isActive && !props.activeItemStyle && !!start && !!end;
    const press = () => {
      if (!onItemSelected) return;
      scrollTo(index);
      if (!isActive || isGradient) onItemSelected(item);
    };
    const shape: ViewStyle = {
      borderRadius: Space.Large,
      padding: Space.Small,
      // Two may come to stand one above the other, where a margin at one side would be crooked.
      marginLeft: !scrolls || index === 0 ? 0 : Space.MidSmall,
      marginRight: !scrolls || index === items.length - 1 ? 0 : Space.MidSmall,
    };
    const fill = isActive ? Colors.SecondaryMenuBackground : Colors.GrayBackground;
    return (
      <Touchable
        key={key}
        accessibilityLabel={`secondary_menu_${String(value)}`}
        role="tab"
        aria-selected={isActive}
        hitSlop={10}
        activeOpacity={isActive ? 1 : 0.5}
        onPress={press}
        style={[
          styles.pill,
          !scrolls && equalShares,
          shape,
          { backgroundColor: isGradient ? start : fill },
          isActive && !isGradient && [Elevation.Level3, styles.framed, { borderColor: Colors.DefaultBackground }],
          props.itemStyle,
          isActive && props.activeItemStyle,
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
        {drawContent(item, isActive, isGradient ? start : fill)}
      </Touchable>
    );
  };

  const pills = items.map(drawItem);
  // The track keeps its round ends while it scrolls. A caller's own track may reach from edge to edge.
  const hasTrack = scrolls && !props.containerStyle;
  return (
    <View
      role="tablist"
      style={[
        styles.row,
        { marginVertical: Space.MidSmall },
        !scrolls && [styles.wrapping, { columnGap: 2 * Space.MidSmall }],
        hasTrack && [styles.track, { marginHorizontal: Space.Small, borderRadius: Space.Large }],
        props.singleContainerStyle,
      ]}
    >
      {scrolls ? (
        <ScrollView
          ref={strip}
          horizontal
          nestedScrollEnabled
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[
            styles.pills,
            { paddingHorizontal: Space.Small, backgroundColor: Colors.GrayBackground, borderRadius: Space.Large },
            props.containerStyle,
          ]}
        >
          {pills}
        </ScrollView>
      ) : (
        pills
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wrapping: { flexWrap: 'wrap', rowGap: 8 },
  track: { overflow: 'hidden' },
  pills: { flexGrow: 1, alignItems: 'center' },
  pill: { flexGrow: 1, flexBasis: 'auto', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  framed: { borderWidth: 2 },
});
