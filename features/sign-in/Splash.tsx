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

const reasons = { openLine: 'start_without_secure_storage', forbidden: 'start_without_storage' } as const;

/** The page behind the launch picture, while the application finds out who is there. */
export function Splash({ route }: ScreenProps<'Splash'>) {
  const [isSlow, setSlow] = useState(false);
  const { acr_values: acrValues = null, person } = route.params ?? {};
  const obstacle = secureStoreProblem();

  // The picture would lie above both, and Android takes an application that it covers for one that doesn't respond.
  useEffect(() => {
    if (obstacle || isSlow) hideLaunchScreen();
  }, [obstacle, isSlow]);

  useEffect(() => {
    if (obstacle) return undefined;
    let isWanted = true;
    // In strict mode the first of two mountings is gone before this, so a start sends its requests once.
    const open = () => void openFirstScreen({ acrValues: acrValues || null, person, isWanted: () => isWanted });
    // An iPhone also starts all this for a message alone, and could halt it between a used-up token and the new one.
    const start = setTimeout(() => (Platform.OS === 'ios' ? whenActive(() => isWanted && open()) : open()), 0);
    const slow = setTimeout(() => setSlow(true), slowStartMs);
    return () => {
      isWanted = false;
      clearTimeout(start);
      clearTimeout(slow);
    };
  }, [acrValues, person, obstacle]);

  return (
    <View style={styles.screen}>
      {obstacle && <Text text={reasons[obstacle]} size="TextFieldSize" align="center" />}
      <Announce>{obstacle && t(reasons[obstacle])}</Announce>
      <Loader isLoading={isSlow} fullSize={false} backdropColor="transparent" />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, justifyContent: 'center', padding: 32 } });
