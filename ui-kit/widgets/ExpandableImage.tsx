/*
 * Shows a picture as a button and, once pressed, the same picture large in a `Layer` above the
 * screen. `isOpen` alone decides whether the layer is visible. The back press, the layer's own
 * close request and the close button all end in the same `close`.
 */
import { useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { LightStatusBarIcons } from '#/platform/statusBarStyle';
import { Icon } from '../base/Icon';
import { Image, type ImageProps } from '../base/Image';
import { Layer } from '../base/Layer';
import { Touchable } from '../base/Touchable';
import { t } from '../texts';
import { useBackPress } from '../useBackPress';
import { DotsIndicator } from './DotsIndicator';
import { useWindowInsets } from './SafeAreaBottom';

/**
 * These props say which picture to load. They go to both the small and the large image, so the two
 * can't differ.
 */
interface ExpandableImageProps extends Pick<ImageProps, 'source' | 'isFullAddress' | 'isPrivate'> {
  eventName: string;
  'aria-label': string;
  /**
   * Styles the small picture only.
   */
  style?: StyleProp<ImageStyle>;
}

/** A small picture that fills the screen when it is pressed. */
export function ExpandableImage({ eventName, 'aria-label': label, style, ...picture }: ExpandableImageProps) {
  const [isOpen, setOpen] = useState(false);
  // Used as padding, because the layer covers the whole screen and the close button would
  // otherwise lie under the status bar.
  const insets = useWindowInsets();
  const close = () => setOpen(false);
  useBackPress(isOpen, close);
  return (
    <>
      <Touchable eventName={eventName} aria-label={label} onPress={() => setOpen(true)}>
        <Image {...picture} style={style} />
      </Touchable>
      <Layer title={label} visible={isOpen} animationType="fade" onRequestClose={close}>
        <LightStatusBarIcons />
        <View style={[styles.background, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
          <Touchable aria-label={t('dialog_close_lowercase')} onPress={close} style={styles.close}>
            <Icon outline="close" size={28} color="#FFFFFF" />
          </Touchable>
          <Image
            {...picture}
            contentFit="contain"
            placeholder={<DotsIndicator color="#FFFFFF" />}
            style={styles.large}
          />
        </View>
      </Layer>
    </>
  );
}

/**
 * The background is about 94% opaque (F0 is 240 of 255), so the screen below shines through
 * faintly. `large` takes the height left under the close button.
 */
const styles = StyleSheet.create({
  background: { flex: 1, backgroundColor: '#000000F0' },
  close: { alignSelf: 'flex-end', padding: 12 },
  large: { flex: 1 },
});
