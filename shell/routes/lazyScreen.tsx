import type { Component, ComponentType, FunctionComponent } from 'react';
import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { updates } from '#/platform/updates';
import { Button, Text } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { useRetryOnAppFocus } from '#/ui-kit/useRetryOnAppFocus';

/** Screens differ in their props. */
export type ScreenComponent = FunctionComponent<never> | (new (props: never) => Component);

// Show no loader for screens that load faster than this.
const loaderDelayMs = 400;

function DelayedLoader() {
  const { Colors } = useTheme();
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), loaderDelayMs);
    return () => clearTimeout(timer);
  }, []);
  if (!isVisible) return null;
  return (
    <View style={styles.centered}>
      <ActivityIndicator color={Colors.PrimaryColor} accessibilityLabel={t('loading')} />
    </View>
  );
}

interface LoadErrorProps {
  onReturn: () => void;
  onRetry: () => Promise<void>;
}

function LoadError({ onReturn, onRetry }: LoadErrorProps) {
  useRetryOnAppFocus(onReturn);
  return (
    <View style={styles.failed}>
      <Text text="dialog_error_occurred" align="center" />
      <Button text="dialog_try_again_button" onPress={onRetry} />
    </View>
  );
}

/**
 * Creates a screen whose module is loaded when its route is first opened. So a start costs the same, however many
 * screens there are.
 */
export function lazyScreen(name: string, load: () => Promise<ScreenComponent>) {
  let loaded: ComponentType<object> | null = null;
  const loadModule = async () => {
    loaded = (await load()) as ComponentType<object>;
  };

  function LazyScreen(props: object) {
    const [Screen, setScreen] = useState(() => loaded);
    const [isFailed, setFailed] = useState(false);

    useEffect(() => {
      if (Screen || isFailed) return undefined;
      let isCurrent = true;
      loadModule().then(
        () => isCurrent && setScreen(() => loaded),
        (error: unknown) => {
          console.warn(`${name} could not be loaded:`, error);
          if (isCurrent) setFailed(true);
        },
      );
      return () => {
        isCurrent = false;
      };
    }, [Screen, isFailed]);

    if (Screen) return <Screen {...props} />;
    const retry = async () => {
      try {
        await loadModule();
        setScreen(() => loaded);
      } catch {
        // The server may have been updated since the app was loaded, and no longer have the scripts of the old version.
        await updates.replaceVersion(null);
      }
    };
    return isFailed ? <LoadError onReturn={() => setFailed(false)} onRetry={retry} /> : <DelayedLoader />;
  }
  // A failure doesn't matter yet: opening the screen tries again.
  const prefetch = async () => {
    if (!loaded) await loadModule().catch(() => undefined);
  };
  return Object.assign(LazyScreen as ComponentType, { prefetch, load });
}

const styles = StyleSheet.create({
  centered: { flex: 1, justifyContent: 'center' },
  failed: { flex: 1, justifyContent: 'center', padding: 24, gap: 16 },
});
