import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { links } from '#/platform/links';
import { useDialogOpen } from '../dialog/show';
import { themeConst } from '../theme';
import { LoadFailure } from '../widgets/LoadFailure';
import { isWebAddress, type WebFrameProps } from './WebFrameProps';

/** Pages stay in the frame; links to other applications leave it, and whatever else is not followed. */
function follow({ url }: { url: string }): boolean {
  if (isWebAddress(url) || /^(about|data|blob):/i.test(url)) return true;
  void links.open(url).then((isOpen) => isOpen || console.warn('No application opens this link'));
  return false;
}

/** Players of other sites want to know which page they stand in, as a browser tells them. */
const pageAround = () => ({ Referer: `${themeConst.DefaultUrl}/` });

/** A web page inside the application's own. */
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
    // React Native closes the keyboard only for its own text fields. It would cover the dialog's buttons.
    if (isUnderDialog) view.current?.injectJavaScript('document.activeElement?.blur();true;');
  }, [isUnderDialog]);
  const [hasFailed, setFailed] = useState(false);
  // The system ends the process of a page that nobody has looked at for a while, and leaves it white.
  const [opening, setOpening] = useState(0);
  const openAnew = () => setOpening((count) => count + 1);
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
      key={opening}
      ref={view}
      accessibilityLabel={title}
      source={html === undefined ? { uri: address!, headers: pageAround() } : { html }}
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={follow}
      onMessage={onMessage && (({ nativeEvent }) => onMessage(nativeEvent.data))}
      onLoad={onLoad}
      onError={() => setFailed(true)}
      onContentProcessDidTerminate={openAnew}
      onRenderProcessGone={openAnew}
      scrollEnabled={scrollEnabled}
      bounces={false}
      showsHorizontalScrollIndicator={false}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      // Android would open what asks for a window of its own in the phone's browser, where nobody is signed in.
      setSupportMultipleWindows={false}
      mediaPlaybackRequiresUserAction={!playsByItself}
      incognito={isForgetful}
      style={style ?? { flex: 1 }}
    />
  );
}
