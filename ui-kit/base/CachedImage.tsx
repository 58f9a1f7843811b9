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
  /** Called when the picture has loaded: a cached one (`wasAtHand`) is visible at once, others fade in. */
  onLoad: (size: { width: number; height: number }, wasAtHand: boolean) => void;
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
  const fetched = useFetched(token && address, token, onError);
  const source = token ? fetched : address;

  const arrive = (how: 'atOnce' | 'later') => {
    if (arrival || !image.current) return;
    const { naturalWidth: width, naturalHeight: height } = image.current;
    setArrival(how);
    onLoad({ width, height }, how === 'atOnce');
  };
  // Runs before the browser paints, so that cached pictures don't flash.
  useLayoutEffect(() => {
    if (image.current?.complete && image.current.naturalWidth) arrive('atOnce');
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
      onLoad={() => arrive('later')}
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
function useFetched(address: string | undefined, token: string | undefined, onError: () => void): string | null {
  const [fetched, setFetched] = useState<string | null>(null);
  const fail = useLatest(onError);
  useEffect(() => {
    if (!address || !token) return;
    const stop = new AbortController();
    let made = '';
    const load = async () => {
      const answer = await fetch(address, { headers: { Authorization: token }, signal: stop.signal });
      if (!answer.ok) throw new Error(`Could not load the picture: HTTP ${answer.status}`);
      made = URL.createObjectURL(await answer.blob());
      if (stop.signal.aborted) URL.revokeObjectURL(made);
      else setFetched(made);
    };
    load().catch(() => stop.signal.aborted || fail.current());
    return () => {
      stop.abort();
      URL.revokeObjectURL(made);
    };
  }, [address, token, fail]);
  return fetched;
}

/** Browsers don't tell before the `<img>` is rendered. */
export const isCached = (_address: string): boolean => false;

export function prefetch(addresses: string[]): void {
  for (const address of addresses) new Image().src = address;
}
