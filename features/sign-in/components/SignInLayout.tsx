import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreenSize } from '#/platform/screen';
import { Text } from '#/ui-kit/base/Text';
import type { TextKey } from '#/ui-kit/texts';
import { type ThemeColorName, useTheme } from '#/ui-kit/theme';
import { Logos } from './Logos';

interface SignInLayoutProps {
  title?: TextKey;
  titleColor?: ThemeColorName;
  /** Replaces the tenant's logo. */
  picture?: ReactNode;
  /** The screen has a header instead of a logo, and its picture may shrink to nothing. */
  hasHeader?: boolean;
  /** Fraction of the height above the keyboard. */
  pictureShare?: number;
  children: ReactNode;
}

/**
 * The layout of all sign-in screens: a picture and the form below it. It scrolls above the keyboard, and a tap beside
 * the fields closes the keyboard.
 */
export function SignInLayout({
  title,
  titleColor = 'PrimaryColor',
  picture,
  hasHeader = false,
  pictureShare = 0.4,
  children,
}: SignInLayoutProps) {
  const { Space } = useTheme();
  const screen = useScreenSize();
  const [height, setHeight] = useState(screen.height);
  const [formHeight, setFormHeight] = useState(0);
  const insets = useSafeAreaInsets();
  const paddingTop = hasHeader ? Space.Large : insets.top;
  const paddingBottom = insets.bottom + Space.Medium;
  // On short phones, the picture shrinks so that the button below the form stays visible.
  const availableHeight = height - paddingTop - paddingBottom - formHeight;
  const [least, most] = hasHeader ? [0, 150] : [120, 380];
  const pictureHeight = Math.max(Math.min((height - insets.top) * pictureShare, availableHeight, most), least);

  return (
    <View style={styles.screen}>
      <ScrollView
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop, paddingBottom }]}
      >
        {(!!picture || !hasHeader) && (
          <View style={[styles.picture, { height: pictureHeight }]}>
            {picture ?? <Logos maxHeight={pictureHeight} />}
          </View>
        )}
        <View onLayout={({ nativeEvent }) => setFormHeight(nativeEvent.layout.height)}>
          {title && (
            <Text text={title} role="heading" size="HeaderHugeSize" weight="700" align="center" color={titleColor} />
          )}
          {children}
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { flexGrow: 1 },
  picture: { alignItems: 'center', justifyContent: 'center' },
});
