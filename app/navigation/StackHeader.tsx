/*
 * Draws a route's header from two choices, the shell it belongs to and its look. headerOptions
 * turns them into navigator options whose header function renders StackHeader. That takes its
 * colours from the theme and settles the bottom edge: a border, a gradient bar laid over it, or
 * nothing. hasOwnBorder is asked for the border, the bar and the back arrow alike, so a change to
 * it moves all three together.
 */
import Octicons from '@expo/vector-icons/Octicons';
import { getHeaderTitle, Header, HeaderBackButton } from '@react-navigation/elements';
import type { NativeStackHeaderProps, NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { LinearGradient } from 'expo-linear-gradient';
import { Platform, StyleSheet, View } from 'react-native';
import { tenantIdClaim } from '../../data/core';
import { Icon, Touchable } from '../../ui-kit/base';
import { navigateBack } from '../../ui-kit/navigation';
import type { Theme } from '../../ui-kit/theme';
import { familyOf, useTheme } from '../../ui-kit/theme';
import type { Root } from '../routes/roots';

/**
 * 'inverted' lays a transparent header over the page, 'flat' drops the border, and 'tab' offers a
 * back button only when there is a page to go back to. 'hidden' never reaches StackHeader, because
 * headerOptions answers it first.
 */
export type HeaderLook = 'default' | 'flat' | 'inverted' | 'hidden' | 'tab';

/**
 * A theme needs both colours to have a gradient; with only one of them set the result is null, as
 * with none.
 */
const gradientOf = ({ Colors }: Theme) => {
  const { PrimaryLinearGradientStartColor: start, PrimaryLinearGradientEndColor: end } = Colors;
  return start && end ? ([start, end] as const) : null;
};

/** One tenant of the tabbed shell wants a line in its own colour instead of the gradient. */
const hasOwnBorder = (root: Root, look: HeaderLook) => root === 'T' && look !== 'tab' && tenantIdClaim() === 390;

/**
 * The order matters: the tenant with its own line also has root 'T', so the general case for 'T'
 * would swallow it if it came first.
 */
function borderOf(theme: Theme, root: Root, look: HeaderLook): { borderBottomColor: string; borderBottomWidth: number } {
  const { Colors, Space, AppTheme } = theme;
  if (hasOwnBorder(root, look)) return { borderBottomColor: Colors.AccentColor, borderBottomWidth: 1 };
  if (root === 'T') {
    const color = AppTheme.includes('Velmora') ? Colors.PrimaryColor : Colors.PrimaryDarkColor;
    return { borderBottomColor: color, borderBottomWidth: 1 };
  }
  // Shell 'E' gets a line only when its theme sets no gradient start colour. In the other shells
  // that get here the width is 0, so the colour beside it doesn't show.
  const isLined = root === 'E' && !Colors.PrimaryLinearGradientStartColor;
  return { borderBottomColor: Colors.PrimaryDarkColor, borderBottomWidth: isLined ? Space.Min : 0 };
}

function GradientBar({ colors }: { colors: readonly [string, string] }) {
  return <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 0.8, y: 0.5 }} style={styles.bar} />;
}

interface BackProps {
  root: Root;
  look: HeaderLook;
  tint: string;
}

/**
 * The looks are tested in order, so an inverted header gets the round button in shell 'V' too, and
 * only then do tabs and 'V' fall to the library's own button. All variants go back one step
 * through navigateBack.
 */
function BackButton({ root, look, tint }: BackProps) {
  const theme = useTheme();
  const { Colors, Text } = theme;
  if (look === 'inverted') {
    const color = theme.AppTheme.includes('Velmora') ? Colors.PrimaryColor : Colors.DefaultBackground;
    const circle = [styles.circle, { backgroundColor: Colors.MainToolbarEnd }];
    return (
      <Touchable label="MainMenuIcon" onPress={() => navigateBack(1)} style={circle}>
        <Icon outline="arrow-left" size={Text.HeaderHugeSize} color={color} />
      </Touchable>
    );
  }
  if (look === 'tab' || root === 'V') {
    return <HeaderBackButton tintColor={tint} onPress={() => navigateBack(1)} />;
  }
  const isApple = Platform.OS === 'ios';
  // Only shell 'T' switches to the Octicons arrow, and only where the gradient bar is drawn. On
  // iOS that gives size 30 with a margin of 8, otherwise size 40 with none; on other platforms
  // both are 24 with a margin of 12.
  const hasGradient = root === 'T' && gradientOf(theme) && !hasOwnBorder(root, look);
  const name = isApple ? 'chevron-left' : 'arrow-left';
  return (
    <Touchable
      label="header_back"
      hitSlop={root === 'E' ? 30 : hasGradient ? 0 : 5}
      onPress={() => navigateBack(1)}
      style={{ marginLeft: isApple ? (hasGradient ? 8 : 0) : 12 }}
    >
      {hasGradient ? (
        <Octicons name={name} size={isApple ? 30 : 24} color={Colors.PrimaryColor} />
      ) : (
        <Icon outline={name} size={isApple ? 40 : 24} color="PrimaryColor" />
      )}
    </Touchable>
  );
}

interface Props extends NativeStackHeaderProps {
  root: Root;
  look: HeaderLook;
}

/** The header of every screen, in the look of the shell and of the tenant in force. */
function StackHeader({ root, look, options, route, back }: Props) {
  const theme = useTheme();
  const { Colors, Fonts, Text } = theme;
  const isInverted = look === 'inverted';
  const tint = look === 'tab' || isInverted ? Colors.PrimaryDarkColor : Colors.PrimaryColor;
  // A tab's header keeps the gradient even for the tenant with its own line, since hasOwnBorder is
  // false for 'tab'. A flat header can have the bar as well, although it has no border.
  const gradient = root !== 'E' && !isInverted && !hasOwnBorder(root, look) ? gradientOf(theme) : null;
  // The screen's own headerStyle is put after this one in the list, so it wins where both set the
  // same property.
  const surface = isInverted
    ? styles.clear
    : [{ backgroundColor: Colors.DefaultBackground }, look === 'flat' ? styles.flat : borderOf(theme, root, look)];
  const { headerLeft, headerRight, headerTitle, headerStyle, headerTitleStyle, headerTitleAlign } = options;
  const canGoBack = !!back;
  // Outside tabs and shell 'V' the button shows even with nothing to go back to. For example,
  // 'default' in 'E' without a previous page has one, while 'tab' without one has none. A
  // headerLeft set by the screen replaces it in either case.
  const hasBackButton = canGoBack || (look !== 'tab' && root !== 'V');

  return (
    <View>
      <Header
        title={getHeaderTitle(options, route.name)}
        headerTitle={typeof headerTitle === 'function' ? headerTitle : undefined}
        headerTitleAlign={isInverted ? 'left' : headerTitleAlign}
        headerTintColor={tint}
        headerTransparent={isInverted}
        headerShadowVisible={false}
        headerStyle={[surface, headerStyle]}
        headerTitleStyle={[
          { color: Colors.PrimaryDarkColor, fontSize: Text.HeaderBigSize },
          familyOf(Fonts.Default, '600'),
          headerTitleStyle,
        ]}
        headerLeft={
          headerLeft
            ? () => headerLeft({ canGoBack, tintColor: tint })
            : hasBackButton
              ? () => <BackButton root={root} look={look} tint={tint} />
              : undefined
        }
        headerRight={headerRight && (() => headerRight({ canGoBack, tintColor: tint }))}
      />
      {gradient && <GradientBar colors={gradient} />}
    </View>
  );
}

/** The options of a route: a screen can still set title, right side and title colour itself. */
export function headerOptions(root: Root, look: HeaderLook): NativeStackNavigationOptions {
  if (look === 'hidden') return { headerShown: false };
  return {
    // The look is fixed here, but StackHeader reads the theme itself while drawing, so a new theme
    // needs no new options.
    header: (props) => <StackHeader {...props} root={root} look={look} />,
    headerTransparent: look === 'inverted',
  };
}

/**
 * The bar is 6 high and sits at -3, so half of it covers the header's lower edge and half hangs
 * over the page. It is placed against the View that wraps the header.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', bottom: -3, width: '100%', height: 6 },
  circle: { marginLeft: 16, borderRadius: 50, padding: 4 },
  clear: { backgroundColor: 'transparent' },
  flat: { borderBottomWidth: 0, elevation: 0, zIndex: 0, shadowOpacity: 0 },
});
