/*
 * Draws a rounded tab bar in place of the navigator's own, so it also has to do what the default
 * bar would: emit the press events, switch tabs and set the accessibility properties. Labels, test
 * IDs and icons come from the options that MainTabs sets for each route. The optional picture
 * comes from the store, and nothing is drawn for it while its value is missing or empty.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useScreenSize } from '#/platform/screen';
import { Image, Touchable } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import type { RootState } from '../rootStore';
import { useButtonHeight } from './MainTabs';

/** Returns the picture above the tab bar, which the tenant can set on the server. */
const readTopImage = ({ currentInfo }: RootState) =>
  currentInfo.params?.find(({ Name }) => Name === 'BottomMenuTopImage')?.Value;

export function FloatingTabBar({ state, descriptors, navigation }: BottomTabBarProps) {
  const { Colors, Space, Elevation } = useTheme();
  const { width } = useScreenSize();
  const topImage = useSelector(readTopImage);
  const buttonHeight = useButtonHeight();
  // The bottom margin lifts the bar above Android's navigation buttons. On iOS, the button height
  // is 0 and only the small gap remains.
  const bar = {
    ...Elevation.Level4,
    backgroundColor: Colors.DefaultPageBackground,
    marginTop: Space.Min,
    marginBottom: Space.Small + buttonHeight,
    borderRadius: Space.Large,
  };

  return (
    <View style={[styles.bar, bar]}>
      {topImage ? (
        <View style={styles.top} pointerEvents="none">
          {/* The picture reaches behind the tabs, where the default gray placeholder would be visible. */}
          <Image source={topImage} placeholder={<View />} style={styles.topImage} contentFit="contain" />
        </View>
      ) : null}
      <View style={styles.buttons} role="tablist">
        {state.routes.map((route, index) => {
          const isFocused = state.index === index;
          const { options } = descriptors[route.key] ?? {};
          const color = isFocused ? Colors.PrimaryColor : Colors.PrimaryDarkColor;
          // The event goes out first, so that a listener can prevent the switch. Pressing the open
          // tab still emits it, but doesn't navigate.
          const open = () => {
            const event = navigation.emit({ type: 'tabPress', target: route.key, canPreventDefault: true });
            if (!isFocused && !event.defaultPrevented) navigation.navigate(route.name, route.params);
          };
          // On a screen 400 wide, five tabs ask for 76.8 each, 384 in total, but the bar has only
          // 95%, which is 380. `flexShrink` in the button style takes back the difference.
          return (
            <Touchable
              key={route.key}
              aria-label={options?.tabBarAccessibilityLabel}
              role="tab"
              aria-selected={isFocused}
              testID={options?.tabBarButtonTestID}
              onPress={open}
              onLongPress={() => navigation.emit({ type: 'tabLongPress', target: route.key })}
              style={[styles.button, { width: (width - 16) / state.routes.length }]}
            >
              {options?.tabBarIcon?.({ focused: isFocused, color, size: 20 })}
            </Touchable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * The picture is 70 high in a box of 20 and overflows it downwards: it starts 15 above the bar,
 * which is 60 high, and ends 5 above its lower edge. The buttons need the higher `zIndex` to stay
 * in front of it.
 */
const styles = StyleSheet.create({
  bar: { width: '95%', alignSelf: 'center', zIndex: 5, height: 60, borderTopWidth: 0 },
  buttons: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  button: { height: '100%', alignItems: 'center', justifyContent: 'center', flexShrink: 1 },
  top: { position: 'absolute', bottom: 55, zIndex: 9, width: '100%', height: 20 },
  topImage: { width: '100%', height: 70 },
});
