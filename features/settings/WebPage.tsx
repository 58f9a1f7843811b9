import { Platform, StyleSheet, View } from 'react-native';
import { NativeLoader } from '#/data/core';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { links } from '#/platform/links';
import { Button } from '#/ui-kit/base';
import { HtmlPage } from '#/ui-kit/html/HtmlPage';
import { WebFrame } from '#/ui-kit/web/WebFrame';
import { pageAddress } from './pageAddress';
import type { WebPageParams } from './routes';

/** Shows a web page inside the app. */
export class WebPage extends NativeLoader<ScreenProps<'WebPage'>> {
  override onOpen() {
    this.props.navigation.setOptions({ title: this.props.route.params?.name || 'Detay' });
  }

  override renderContent() {
    return <PageContent {...this.props.route.params} />;
  }
}

function PageContent({ url, itemId, name }: WebPageParams) {
  const address = pageAddress(itemId);
  return (
    <View style={styles.screen}>
      {url ? (
        <>
          <WebFrame title={name || 'Detay'} address={url} />
          {/* Many sites can't be embedded. */}
          {Platform.OS === 'web' && <Button variant="plain" text="open_in_window" onPress={() => links.open(url)} />}
        </>
      ) : (
        address && <HtmlPage address={address} gap={12} contentStyle={styles.text} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  text: { padding: 18 },
});
