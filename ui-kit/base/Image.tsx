import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type ImageStyle, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ajax } from '#/data/core/ajax';
import { onReturn } from '#/platform/appState';
import { useTheme } from '../theme';
import { useTimer } from '../useTimer';
import { prefetch, isCached, CachedImage, type CachedImageProps } from './CachedImage';
import { pictureAddress, type PictureMode } from './pictureAddress';

export interface ImageProps extends Partial<Omit<CachedImageProps, 'address' | 'token' | 'onLoad'>> {
  /** A server path ("/…") or a full address. */
  source: string | null | undefined;
  mode?: PictureMode;
  /** Loads `source` unchanged, even if it looks like a server path. */
  isFullAddress?: boolean;
  /** For pictures that the server only shows to the signed-in user; the token never goes to other hosts. */
  isPrivate?: boolean;
  /** Shown while the picture loads, if it fails, and if there is none. */
  placeholder?: ReactNode;
  style?: StyleProp<ImageStyle>;
  onLoad?: (size: { width: number; height: number }) => void;
}

// The device may be offline for a while. If it still fails after that, the picture probably no longer exists. It is then
// only loaded again when the user returns to the app.
const retryDelaysMs = [3000, 6000, 12_000, 24_000, 48_000];

type Stage = 'awaited' | 'appearing' | 'shown' | 'failed';

/** A picture that is cached on the device. Its placeholder has the same size, so nothing jumps when it has loaded. */
export function Image({
  source,
  mode,
  isFullAddress,
  isPrivate,
  placeholder,
  style,
  onLoad,
  onError,
  ...rest
}: ImageProps) {
  const { transition = 150 } = rest;
  const { Colors } = useTheme();
  const timer = useTimer();
  const address = source ? (isFullAddress ? source : pictureAddress(source, mode)) : null;
  const [reached, setReached] = useState<{ address: string | null; stage: Stage } | null>(null);
  const failures = useRef({ address, count: 0 });
  const stage = reached?.address === address ? reached.stage : address && isCached(address) ? 'shown' : 'awaited';
  const hasFailed = stage === 'failed';
  useEffect(() => (hasFailed ? onReturn(() => setReached(null)) : undefined), [hasFailed]);

  return (
    <View style={[styles.frame, style as StyleProp<ViewStyle>]}>
      {stage !== 'shown' && (
        <View
          style={[
            styles.fill,
            !placeholder && { backgroundColor: Colors.GrayBackground },
            stage === 'appearing' && Platform.OS === 'web' && fadingOut(transition),
          ]}
        >
          {placeholder}
        </View>
      )}
      {!!address && !hasFailed && (
        <CachedImage
          key={address}
          contentFit="cover"
          {...rest}
          transition={transition}
          address={address}
          token={isPrivate ? ajax.authorizationFor(address)?.Authorization : undefined}
          onLoad={(size, wasCached) => {
            setReached({ address, stage: wasCached ? 'shown' : 'appearing' });
            // The fade-in of the previous picture may still be running.
            if (wasCached) timer.stop();
            else timer.start(() => setReached({ address, stage: 'shown' }), transition);
            onLoad?.(size);
          }}
          onError={() => {
            if (failures.current.address !== address) failures.current = { address, count: 0 };
            const count = failures.current.count++;
            const retryMs = retryDelaysMs[count];
            const retry = () => setReached((now) => (now?.address === address ? null : now));
            if (retryMs) timer.start(retry, retryMs);
            else timer.stop();
            setReached({ address, stage: 'failed' });
            if (!count) onError?.();
          }}
        />
      )}
    </View>
  );
}

// The placeholder stays below until the picture has faded in, or the background would shine through. In browsers it
// fades out meanwhile, for pictures that don't cover it.
const fadingOut = (ms: number) =>
  ({ opacity: 0, transitionProperty: 'opacity', transitionDuration: `${ms}ms` }) as ViewStyle;

export const preloadImages = (paths: string[], mode?: PictureMode): void =>
  prefetch(paths.map((path) => pictureAddress(path, mode)));

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  fill: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
