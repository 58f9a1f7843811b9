import { type ReactNode, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ajax } from '#/data/core/ajax';
import { useTheme } from '../theme';
import { fetchAhead, KeptImage, type KeptImageProps } from './KeptImage';
import { pictureAddress, type PictureMode } from './pictureAddress';

export interface ImageProps extends Partial<Omit<KeptImageProps, 'address' | 'token'>> {
  /** A server path ("/…") or a full address. */
  source: string | null | undefined;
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
  const address = source ? (isComplete ? source : pictureAddress(source, mode)) : null;
  const [settled, setSettled] = useState<{ address: string | null; isShown: boolean } | null>(null);
  const isShown = settled?.address === address && settled.isShown;
  const hasFailed = settled?.address === address && !settled.isShown;

  return (
    <View style={[styles.frame, style as StyleProp<ViewStyle>]}>
      {!isShown && (
        <View style={[styles.fill, !placeholder && { backgroundColor: Colors.GrayBackground }]}>{placeholder}</View>
      )}
      {!!address && !hasFailed && (
        <KeptImage
          key={address}
          contentFit="cover"
          transition={150}
          {...rest}
          address={address}
          token={isPrivate ? ajax.authorizationFor(address)?.Authorization : undefined}
          onLoad={(size) => {
            setSettled({ address, isShown: true });
            onLoad?.(size);
          }}
          onError={() => {
            setSettled({ address, isShown: false });
            onError?.();
          }}
        />
      )}
    </View>
  );
}

/** Fetches pictures ahead of time. */
export const preloadImages = (paths: string[], mode?: PictureMode): void =>
  fetchAhead(paths.map((path) => pictureAddress(path, mode)));

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
