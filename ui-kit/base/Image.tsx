import { Image as CachedImage, type ImageProps as CachedImageProps } from 'expo-image';
import { type ReactNode, useMemo, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ajax } from '#/data/core/ajax';
import { useTheme } from '../theme';
import { pictureAddress, type PictureMode } from './pictureAddress';

export interface ImageProps extends Omit<CachedImageProps, 'source' | 'style' | 'placeholder' | 'children'> {
  /** A server path ("/…"), a full address or a picture of the application. */
  source: string | number | null | undefined;
  mode?: PictureMode;
  /** The address is loaded as it stands, also one that looks like a server path. */
  isComplete?: boolean;
  /** For pictures that the server only shows to the signed-in user; the token never goes to other hosts. */
  isPrivate?: boolean;
  /** Drawn in the picture's place while it loads, when it fails and when there is none. */
  placeholder?: ReactNode;
  style?: StyleProp<ImageStyle>;
}

/** A picture that is kept on the device. Its place is taken from the start, so nothing jumps when it arrives. */
export function Image({ source, mode, isComplete, isPrivate, placeholder, style, onLoad, onError, ...rest }: ImageProps) {
  const { Colors } = useTheme();
  const address = typeof source === 'string' && source ? (isComplete ? source : pictureAddress(source, mode)) : null;
  const [settled, setSettled] = useState<{ address: string | null; isShown: boolean } | null>(null);
  const isShown = typeof source === 'number' || (settled?.address === address && settled.isShown);
  const hasFailed = settled?.address === address && !settled.isShown;

  const token = isPrivate && address ? ajax.authorizationFor(address)?.Authorization : undefined;
  // In a browser each new record with headers is fetched anew, and drawing it would never end.
  const download = useMemo(
    () => address && { uri: address, headers: token ? { Authorization: token } : undefined },
    [address, token],
  );
  const picture = typeof source === 'number' ? source : !hasFailed && download;

  return (
    <View style={[styles.frame, style as StyleProp<ViewStyle>]}>
      {!isShown && (
        <View style={[styles.fill, !placeholder && { backgroundColor: Colors.GrayBackground }]}>{placeholder}</View>
      )}
      {!!picture && (
        <CachedImage
          contentFit="cover"
          transition={typeof source === 'number' ? 0 : 150}
          {...rest}
          source={picture}
          style={styles.fill}
          onLoad={(event) => {
            setSettled({ address, isShown: true });
            onLoad?.(event);
          }}
          onError={(event) => {
            setSettled({ address, isShown: false });
            onError?.(event);
          }}
        />
      )}
    </View>
  );
}

/** Fetches pictures ahead of time. */
export function preloadImages(paths: string[], mode?: PictureMode): void {
  // A picture that cannot be fetched ahead shows its placeholder when its turn comes.
  void CachedImage.prefetch(paths.map((path) => pictureAddress(path, mode))).catch(() => false);
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
