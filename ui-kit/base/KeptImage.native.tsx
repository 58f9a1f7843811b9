import { Image } from 'expo-image';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import type { KeptImageProps } from './KeptImage';

/** A picture that is kept on the device. It fills what lies around it. */
export function KeptImage({ address, token, onLoad, ...rest }: KeptImageProps) {
  // Each new record would be fetched anew.
  const source = useMemo(
    () => ({ uri: address, headers: token ? { Authorization: token } : undefined }),
    [address, token],
  );
  return <Image {...rest} source={source} style={StyleSheet.absoluteFill} onLoad={({ source }) => onLoad(source)} />;
}

/** A picture that cannot be fetched ahead shows its placeholder when its turn comes. */
export const fetchAhead = (addresses: string[]) => void Image.prefetch(addresses).catch(() => false);
