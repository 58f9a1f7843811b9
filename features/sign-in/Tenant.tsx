/*
 * Fills the screen with the tenant's greeting colour and the app's image, then hands its own route
 * parameters on to Main when a timer ends.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import { useScreenSize } from '#/platform/screen';
import { Image } from '#/ui-kit/base';
import { reset } from '#/ui-kit/navigation';
import { useTenant, useTheme } from '#/ui-kit/theme';
import type { ScreenProps } from '#/shell/routes/ScreenProps';

const shownMs = 2000;

/** Shows the picture of the app for two seconds before the home screen. */
export class Tenant extends NativeLoader<ScreenProps<'Tenant'>> {
  override renderContent() {
    return <Greeting {...this.props} />;
  }
}

function Greeting({ route: { params } }: ScreenProps<'Tenant'>) {
  const { Colors } = useTheme();
  const { greetingColor } = useTenant();
  const { width, height } = useScreenSize();
  // Clearing the timer keeps a screen that has been left from resetting navigation later. A new
  // params object starts the full 2000 ms again.
  useEffect(() => {
    const timer = setTimeout(() => reset('Main', params ?? {}), shownMs);
    return () => clearTimeout(timer);
  }, [params]);

  // Without an image address only the background shows, and the timer still leads on to Main.
  const picture = params?.appInfo?.ImageUrl;
  return (
    <View style={[styles.screen, { backgroundColor: Colors[greetingColor] }]}>
      {!!picture && (
        <Image source={picture} contentFit="contain" placeholder={<View />} style={{ width: width * 0.7, height }} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
