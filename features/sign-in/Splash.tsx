import { useEffect, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { hideLaunchScreen } from '#/platform/launchScreen';
import { secureStoreProblem } from '#/platform/secureStore';
import { whenActive } from '#/platform/whenActive';
import { Text } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { Loader } from '#/ui-kit/widgets/Loader';
import { Announce } from '#/ui-kit/widgets/Announce';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { openFirstScreen } from './openFirstScreen';

const slowStartMs = 1000;

const problemTexts = { noHttps: 'start_without_secure_storage', forbidden: 'start_without_storage' } as const;

/** Rendered behind the launch screen while the app restores the session. */
export function Splash({ route }: ScreenProps<'Splash'>) {
  const [isSlow, setSlow] = useState(false);
  const { acr_values: acrValues = null, userId } = route.params ?? {};
  const storageProblem = secureStoreProblem();

  // The launch screen would cover both. Android may also report that the app doesn't respond.
  useEffect(() => {
    if (storageProblem || isSlow) hideLaunchScreen();
  }, [storageProblem, isSlow]);

  useEffect(() => {
    if (storageProblem) return undefined;
    let isCurrent = true;
    // In strict mode, the first of two mounts has already ended by now, so the requests are only sent once.
    const open = () => void openFirstScreen({ acrValues: acrValues || null, userId, isCurrent: () => isCurrent });
    // iOS also starts the app in the background for a notification. It could suspend it when the old refresh token has
    // been used and the new one isn't stored yet.
    const start = setTimeout(() => (Platform.OS === 'ios' ? whenActive(() => isCurrent && open()) : open()), 0);
    const slow = setTimeout(() => setSlow(true), slowStartMs);
    return () => {
      isCurrent = false;
      clearTimeout(start);
      clearTimeout(slow);
    };
  }, [acrValues, userId, storageProblem]);

  return (
    <View style={styles.screen}>
      {storageProblem && <Text text={problemTexts[storageProblem]} size="TextFieldSize" align="center" />}
      <Announce>{storageProblem && t(problemTexts[storageProblem])}</Announce>
      <Loader isLoading={isSlow} fullSize={false} backdropColor="transparent" />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center', padding: 32 } });
