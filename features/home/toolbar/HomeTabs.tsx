/*
 * Renders the tabs of the home toolbar and reports a press by its index. There is no state here:
 * the parent passes the active index and has to change it after `onPress`. The order of the
 * captions defines the indices, and shorts come last, so a tenant without them keeps the indices 0
 * and 1 for the others.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, Touchable } from '#/ui-kit/base';
import { hexIsLight } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme, visibleOn } from '#/ui-kit/theme';

interface Props {
  activeIndex: number;
  onPress?: (index: number) => void;
}

/** Chooses between mottos, announcements and shorts. */
export const HomeTabs = memo(function HomeTabs({ activeIndex, onPress }: Props) {
  // A change of language changes no prop, so without this `memo` would keep the old captions.
  useLanguage();
  const { Colors } = useTheme();
  const { hasShorts, homeBell } = useTenant();
  const isLight = hexIsLight(Colors.MainToolbarEnd);
  const activeColor = isLight ? Colors.PrimaryTextColor : Colors.PrimaryInvertedColor;
  // The suffix is an alpha of 154 out of 255, about 60 percent. It requires theme colors with six
  // hex digits.
  const color = `${isLight ? Colors.PrimaryDarkColor : Colors.PrimaryInvertedColor}9A`;
  const line = homeBell === 'colored' ? visibleOn(Colors.MainToolbarEnd, Colors.PrimaryColor, '#FFFFFF') : '#FFFFFF';
  return (
    <View role="tablist" style={styles.row}>
      {['Motto', t('announcements'), ...(hasShorts ? ['Shorts'] : [])].map((caption, index) => {
        // An inactive tab keeps its bottom border, only transparent, so the captions don't move
        // when another tab is chosen.
        const isActive = index === activeIndex;
        return (
          <Touchable
            key={caption}
            eventName={`MainToolBar_${index}`}
            role="tab"
            aria-selected={isActive}
            hitSlop={{ top: 8 }}
            onPress={() => onPress?.(index)}
            style={[styles.tab, { borderBottomColor: isActive ? line : 'transparent' }]}
          >
            <Text
              size={13}
              weight={isActive ? '600' : '400'}
              align="center"
              numberOfLines={1}
              color={isActive ? activeColor : color}
            >
              {caption}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
});

/**
 * The row needs the same `elevation` as the band of the toolbar, or Android would draw the band
 * over the tabs.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignSelf: 'center', minWidth: '60%', marginTop: 8, elevation: 4 },
  // Not equally wide: on small phones, one of two captions can need more than half of the row.
  tab: { flexGrow: 1, paddingHorizontal: 8, paddingVertical: 8, borderBottomWidth: 3 },
});
