/*
 * Renders items as segments that share a row if there are two and scroll sideways from three on.
 * The active segment follows from `activeItemValue`, which the caller changes in response to
 * `onItemSelected`; nothing is stored here. Unlike `SecondaryMenu`, this control doesn't scroll to
 * the active item by itself.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '../base/Text';
import { Touchable } from '../base/Touchable';
import { readableOn, useTheme } from '../theme';
import { equalShares } from './equalShares';
import { isSameValue, type SelectorProps, titleOf, valueOf } from './selectorItems';

export type ISecondaryTabMenuProps<Item extends object = object> = SelectorProps<Item>;

/** A segmented control. */
export function SecondaryTabMenu<Item extends object>(props: ISecondaryTabMenuProps<Item>) {
  // Items that have a `title` need no `titleMember`.
  const { items, valueMember, titleMember = 'title', activeItemValue, onItemSelected } = props;
  const { Colors, Space } = useTheme();
  if (!items || items.length === 1) return null;

  const isScrollable = items.length > 2;
  const segments = items.map((item, index) => {
    const value = valueOf(item, valueMember);
    // Affects only the look and the state for screen readers: a press on the active segment still
    // calls `onItemSelected`.
    const isActive = isSameValue(value, activeItemValue);
    // Chosen for the fill of the active segment. The others have no fill of their own and use the
    // dark color.
    const textColor = readableOn(Colors.TertiaryColor, Colors.PrimaryInvertedColor, Colors.PrimaryDarkColor);
    return (
      <Touchable
        key={`${String(value)}_${index}`}
        eventName={`secondary_menu_tab_${String(value)}`}
        role="tab"
        aria-selected={isActive}
        hitSlop={{ top: 8, bottom: 8 }}
        onPress={() => onItemSelected?.(item)}
        style={[
          styles.segment,
          !isScrollable && equalShares,
          isActive && { borderRadius: 4, backgroundColor: Colors.TertiaryColor },
        ]}
      >
        <Text align="center" weight={isActive ? '700' : '400'} color={isActive ? textColor : 'PrimaryDarkColor'}>
          {titleOf(item, titleMember)}
        </Text>
      </Touchable>
    );
  });

  // The `tablist` role sits on the element that holds the segments: this row, or the scroll view
  // below.
  if (!isScrollable) {
    return (
      <View role="tablist" style={styles.row}>
        {segments}
      </View>
    );
  }
  // Clips the segments at the rounded ends while they scroll.
  return (
    <View style={[styles.track, { borderRadius: Space.Large, backgroundColor: Colors.GrayBackground }]}>
      <ScrollView
        role="tablist"
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.segments, { paddingHorizontal: Space.Small, paddingVertical: Space.Min }]}
      >
        {segments}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  track: { overflow: 'hidden' },
  segments: { flexGrow: 1 },
  segment: { flexGrow: 1, padding: 6, justifyContent: 'center' },
});
