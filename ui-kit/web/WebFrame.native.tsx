import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { links } from '#/platform/links';
import { useDialogOpen } from '../dialog/show';
import { themeConst } from '../theme';
import { LoadFailure } from '../widgets/LoadFailure';
import { isWebAddress, type WebFrameProps } from './WebFrameProps';

/** Web pages open in the frame, and links such as `mailto:` in their apps. Other links do nothing. */
function handleRequest({ url }: { url: string }): boolean {
  if (isWebAddress(url) || /^(about|data|blob):/i.test(url)) return true;
  void links.open(url).then((isOpen) => isOpen || console.warn('No app can open this link'));
  return false;
}

/** Embedded video players need a referrer. Browsers send it by themselves. */
const referrerHeader = () => ({ Referer: `${themeConst.DefaultUrl}/` });

const uncoverApp = `
  document.activeElement?.blur();
  if (document.fullscreenElement) document.exitFullscreen();
  true;`;

/** A web page inside a screen. */
export function WebFrame({
  title,
  address,
  html,
  onMessage,
  onLoad,
  scrollEnabled,
  playsByItself,
  isForgetful,
  style,
  ref,
}: WebFrameProps) {
  const view = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({ run: (script) => view.current?.injectJavaScript(`${script};true;`) }), []);
  const isUnderDialog = useDialogOpen();
  useEffect(() => {
    // Otherwise the page's keyboard or, on Android, its video in full screen would cover the dialog.
    if (isUnderDialog) view.current?.injectJavaScript(uncoverApp);
  }, [isUnderDialog]);
  const [hasFailed, setFailed] = useState(false);
  // The system may end the process of a page in the background, which leaves it white. A new `key` loads it again.
  const [loadCount, setLoadCount] = useState(0);
  const reload = () => setLoadCount((count) => count + 1);
  if (html === undefined && !isWebAddress(address)) return null;
  if (hasFailed) {
    return (
      <View style={style ?? { flex: 1 }}>
        <LoadFailure isSmall={!!style} onRetry={() => setFailed(false)} />
      </View>
    );
  }
  return (
    <WebView<object>
      key={loadCount}
      ref={view}
      accessibilityLabel={title}
      source={html === undefined ? { uri: address!, headers: referrerHeader() } : { html }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={handleRequest}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
      onLoad={onLoad}
      onError={() => setFailed(true)}
      onContentProcessDidTerminate={reload}
      onRenderProcessGone={reload}
      scrollEnabled={scrollEnabled}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      // Otherwise, Android opens new windows in the phone's browser, where the user isn't signed in.
      setSupportMultipleWindows={false}
      mediaPlaybackRequiresUserAction={!playsByItself}
      incognito={isForgetful}
      style={style ?? { flex: 1 }}
    />
  );
}
