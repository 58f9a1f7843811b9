import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Image, Touchable } from '#/ui-kit/base';

interface PictureTileProps {
  eventName?: string;
  picture: string | null | undefined;
  /** Text at the top of the picture, which is darkened there. `below` does the same at the bottom. */
  above?: ReactNode;
  below?: ReactNode;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

const dark = '#000000B3';

export const PictureTile = ({ eventName, picture, above, below, onPress, style }: PictureTileProps) => (
  <Touchable eventName={eventName} onPress={onPress} style={[styles.tile, style]}>
    <Image source={picture} style={StyleSheet.absoluteFill} />
    {above ? (
      <LinearGradient colors={[dark, 'transparent']} style={styles.above}>
        {above}
      </LinearGradient>
    ) : (
      <View />
    )}
    {below && (
      <LinearGradient colors={['transparent', dark]} style={styles.below}>
        {below}
      </LinearGradient>
    )}
  </Touchable>
);

const styles = StyleSheet.create({
  tile: { justifyContent: 'space-between', borderRadius: 12, overflow: 'hidden' },
  above: { padding: 8, paddingBottom: 24 },
  below: { padding: 8, paddingTop: 32 },
});
