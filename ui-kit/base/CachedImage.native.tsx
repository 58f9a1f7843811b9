import { Image } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { CachedImageProps } from './CachedImage';

const shownBefore = new Set<string>();

/** What has been shown stands in memory, and is there with the next frame. */
export const isCached = (address: string): boolean => shownBefore.has(address);

/** A picture that is kept on the device. It fills what lies around it. */
export function CachedImage({ address, token, transition, onLoad, ...rest }: CachedImageProps) {
  const [wasAtHand] = useState(() => isCached(address));
  // Each new record would be fetched anew.
  const source = useMemo(
    () => ({ uri: address, headers: token ? { Authorization: token } : undefined }),
    [address, token],
  );
  return (
    <Image
      {...rest}
      transition={wasAtHand ? 0 : transition}
      source={source}
      cachePolicy="memory-disk"
      style={StyleSheet.absoluteFill}
      onLoad={({ source }) => {
        shownBefore.add(address);
        onLoad(source, wasAtHand);
      }}
    />
  );
}

/** A picture that cannot be fetched ahead shows its placeholder when its turn comes. */
export const prefetch = (addresses: string[]) => void Image.prefetch(addresses).catch(() => false);
