import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { links } from '#/platform/links';
import { isWebAddress, type WebFrameProps } from './WebFrameProps';

/** Pages stay in the frame; links to other applications leave it, and whatever else is not followed. */
function follow({ url }: { url: string }): boolean {
  if (isWebAddress(url) || /^(about|data|blob):/i.test(url)) return true;
  void links.open(url).then((isOpen) => isOpen || console.warn('No application opens this link'));
  return false;
}

/** A web page inside the application's own. */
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
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ run: (script) => view.current?.injectJavaScript(`${script};true;`) }), []);
  if (html === undefined && !isWebAddress(address)) return null;
  return (
    <WebView
      ref={view}
      accessibilityLabel={title}
      source={html === undefined ? { uri: address! } : { html }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={follow}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
      onLoad={onLoad}
      scrollEnabled={scrollEnabled}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={!playsByItself}
      style={style ?? { flex: 1 }}
    />
  );
}
