import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useLatest } from '../useLatest';

export interface CachedImageProps {
  address: string;
  /** The `Authorization` header, for pictures that only the signed-in user may see. */
  token?: string;
  contentFit: 'cover' | 'contain';
  /** Duration of the fade-in, in ms. */
  transition: number;
  priority?: 'low' | 'normal' | 'high';
  blurRadius?: number;
  accessibilityLabel?: string;
  /** Called when the picture has loaded: a cached one (`wasCached`) is visible at once, others fade in. */
  onLoad: (size: { width: number; height: number }, wasCached: boolean) => void;
  onError: () => void;
}

/** A picture that is cached on the device. It fills its parent. */
export function CachedImage({
  address,
  token,
  contentFit,
  transition,
  priority,
  blurRadius,
  ...rest
}: CachedImageProps) {
  const { accessibilityLabel, onLoad, onError } = rest;
  const [arrival, setArrival] = useState<'atOnce' | 'later' | null>(null);
  const image = useRef<HTMLImageElement>(null);
  const fetched = useAuthorizedImage(token && address, token, onError);
  const source = token ? fetched : address;

  const handleLoad = (how: 'atOnce' | 'later') => {
    if (arrival || !image.current) return;
    const { naturalWidth: width, naturalHeight: height } = image.current;
    setArrival(how);
    onLoad({ width, height }, how === 'atOnce');
  };
  // Runs before the browser paints, so that cached pictures don't flash.
  useLayoutEffect(() => {
    if (image.current?.complete && image.current.naturalWidth) handleLoad('atOnce');
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [source]);

  if (!source) return null;
  return (
    <img
      ref={image}
      src={source}
      alt={accessibilityLabel ?? ''}
      // Browsers only fetch lazy images once the layout is known.
      loading={priority === 'high' ? 'eager' : 'lazy'}
      fetchPriority={priority === 'normal' ? 'auto' : priority}
      // Otherwise, the mouse would drag the picture out of a carousel instead of swiping.
      draggable={false}
      onLoad={() => handleLoad('later')}
      onError={onError}
      style={{
        position: 'absolute',
        inset: 0,
        width: '100%',
        height: '100%',
        objectFit: contentFit,
        opacity: arrival ? 1 : 0,
        transition: arrival === 'atOnce' ? undefined : `opacity ${transition}ms`,
        filter: blurRadius ? `blur(${blurRadius}px)` : undefined,
      }}
    />
  );
}

/** Fetches a picture with the token, which an `<img>` can't send, and returns an object URL. */
function useAuthorizedImage(
  address: string | undefined,
  token: string | undefined,
  onError: () => void,
): string | null {
  const [fetched, setFetched] = useState<string | null>(null);
  const latestOnError = useLatest(onError);
  useEffect(() => {
    if (!address || !token) return;
    const controller = new AbortController();
    let objectUrl = '';
    const load = async () => {
      const response = await fetch(address, { headers: { Authorization: token }, signal: controller.signal });
      if (!response.ok) throw new Error(`Could not load the picture: HTTP ${response.status}`);
      objectUrl = URL.createObjectURL(await response.blob());
      if (controller.signal.aborted) URL.revokeObjectURL(objectUrl);
      else setFetched(objectUrl);
    };
    load().catch(() => controller.signal.aborted || latestOnError.current());
    return () => {
      controller.abort();
      URL.revokeObjectURL(objectUrl);
    };
  }, [address, token, latestOnError]);
  return fetched;
}

/** Browsers don't tell before the `<img>` is rendered. */
export const isCached = (_address: string): boolean => false;

export function prefetch(addresses: string[]): void {
  for (const address of addresses) new Image().src = address;
}
