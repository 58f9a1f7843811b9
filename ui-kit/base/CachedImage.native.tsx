import { Image } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CachedImageProps } from './CachedImage';

const shownBefore = new Set<string>();

/** Pictures that have been shown before are in memory, and appear with the next frame. */
export const isCached = (address: string): boolean => shownBefore.has(address);

/** A picture that is cached on the device. It fills its parent. */
export function CachedImage({ address, token, transition, onLoad, ...rest }: CachedImageProps) {
  const [wasCached] = useState(() => isCached(address));
  // expo-image loads the picture again when `source` is a new object.
  const source = useMemo(
    () => ({ uri: address, headers: token ? { Authorization: token } : undefined }),
    [address, token],
  );
  return (
    <Image
      {...rest}
      transition={wasCached ? 0 : transition}
      source={source}
      cachePolicy="memory-disk"
      style={StyleSheet.absoluteFill}
      onLoad={({ source }) => {
        shownBefore.add(address);
        onLoad(source, wasCached);
      }}
    />
  );
}

/** Errors don't matter here: the picture is loaded again when it is shown. */
export const prefetch = (addresses: string[]) => void Image.prefetch(addresses).catch(() => false);
