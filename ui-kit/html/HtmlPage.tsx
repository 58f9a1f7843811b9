import { useEffect, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { timeoutSignal } from '#/platform/timeoutSignal';
import { useTheme } from '../theme';
import { useLatest } from '../useLatest';
import { DotsIndicator } from '../widgets/DotsIndicator';
import { LoadFailure } from '../widgets/LoadFailure';
import { HtmlView, type HtmlViewProps } from './HtmlView';

interface HtmlPageProps extends Omit<HtmlViewProps, 'html' | 'style'> {
  address: string;
  contentStyle?: StyleProp<ViewStyle>;
  /** Called when the text has loaded. */
  onShown?: () => void;
}

type Page = { state: 'loading' | 'failed' } | { state: 'there'; html: string };

function usePage(address: string) {
  const [page, setPage] = useState<Page>({ state: 'loading' });
  const [attempt, setAttempt] = useState(0);
  useEffect(() => {
    let isWanted = true;
    const show = (next: Page) => isWanted && setPage(next);
    fetch(address, { signal: timeoutSignal() })
      .then((response) => (response.ok ? response.text() : Promise.reject(new Error(`${response.status}`))))
      .then((html) => show({ state: 'there', html }))
      .catch(() => show({ state: 'failed' }));
    return () => {
      isWanted = false;
    };
  }, [address, attempt]);
  const retry = () => {
    setPage({ state: 'loading' });
    setAttempt(attempt + 1);
  };
  return { page, retry };
}

/** A page of the tenant's portal, rendered with the app's own components. */
export function HtmlPage({ address, contentStyle, onShown, ...appearance }: HtmlPageProps) {
  const { Colors } = useTheme();
  const { page, retry } = usePage(address);
  const notify = useLatest(onShown);
  const isLoaded = page.state === 'there';
  useEffect(() => {
    if (isLoaded) notify.current?.();
  }, [isLoaded, notify]);
  if (page.state === 'there') {
    return (
      <ScrollView style={styles.page} contentContainerStyle={contentStyle}>
        <HtmlView {...appearance} html={page.html} />
      </ScrollView>
    );
  }
  return (
    <View style={[styles.page, styles.waiting]}>
      {page.state === 'loading' ? <DotsIndicator color={Colors.AccentColor} /> : <LoadFailure onRetry={retry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  waiting: { alignItems: 'center', justifyContent: 'center' },
});
