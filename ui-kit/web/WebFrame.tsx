import { useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { useLatest } from '../useLatest';
import { isWebAddress, type WebFrameProps } from './WebFrameProps';

// Gives `html` pages the same interface as on phones. They have an origin of their own, so they can only send messages.
const bridge = `<script>
window.ReactNativeWebView = { postMessage: (text) => parent.postMessage({ said: String(text) }, '*') };
addEventListener('message', ({ source, data }) => source === parent && data.run && (0, eval)(data.run));
</script>`;

/** A web page inside a screen. */
export function WebFrame({
  title,
  address,
  html,
  onMessage,
  onLoad,
  scrollEnabled,
  playsByItself,
  style,
  ref,
}: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    () => ({ run: (script) => frame.current?.contentWindow?.postMessage({ run: script }, '*') }),
    [],
  );
  const handleEvent = useLatest(onMessage);
  // The page may send messages as soon as it is in the document, so an effect would listen too late.
  useLayoutEffect(() => {
    const listen = ({ source, data }: MessageEvent<{ said?: unknown } | null>) => {
      if (source === frame.current?.contentWindow && typeof data?.said === 'string') handleEvent.current?.(data.said);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [handleEvent]);

  const appearance = { width: '100%', height: '100%', border: 0 } as const;
  const allow = `fullscreen; encrypted-media${playsByItself ? '; autoplay' : ''}`;
  const shared = {
    ref: frame,
    title,
    allow,
    onLoad,
    style: appearance,
    scrolling: scrollEnabled === false ? 'no' : undefined,
  };
  return (
    <View style={style ?? { flex: 1 }}>
      {html !== undefined ? (
        <iframe {...shared} srcDoc={bridge + html} sandbox="allow-scripts allow-popups" />
      ) : (
        isWebAddress(address) && (
          // Everything is allowed except replacing the app in its browser tab.
          <iframe
            {...shared}
            src={address}
            sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-modals"
          />
        )
      )}
    </View>
  );
}
