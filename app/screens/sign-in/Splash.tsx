/*
 * Draws the page shown at launch and, from an effect, sets off the search for the first screen,
 * unless the render has already found an obstacle. In that case nothing is started and the page
 * stays, with the obstacle as an alert. Leaving the page clears both timers and turns `isWanted`
 * false, which a start already under way can ask for.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ajax } from '../../../data/core';
import { hideLaunchImage } from '../../../platform/launchImage';
import { hasSecureStorage } from '../../../platform/secureStore';
import { Loader, Text, useTheme } from '../../../ui-kit';
import type { TextKey } from '../../../ui-kit/texts';
import type { ScreenProps } from '../../routes/params';
import { openFirstScreen } from './openFirstScreen';

const slowStartMs = 1000;

function obstacle(): TextKey | null {
  if (!ajax.config) return 'start_without_server';
  return hasSecureStorage() ? null : 'start_without_secure_storage';
}

/** The page behind the launch picture, while the application finds out who is there. */
export function Splash({ route }: ScreenProps<'Splash'>) {
  const { Colors } = useTheme();
  const [isSlow, setSlow] = useState(false);
  const acrValues = route.params?.acr_values || null;
  const problem = obstacle();

  useEffect(() => {
    if (problem) {
      // No first screen follows here, so the launch picture would otherwise go on covering the
      // alert.
      hideLaunchImage();
      return undefined;
    }
    // Belongs to this run of the effect: a later run can't make an older start wanted again.
    let isWanted = true;
    // In strict mode the first of two mountings is gone before this, so a start sends its requests once.
    const start = setTimeout(() => void openFirstScreen({ acrValues, isWanted: () => isWanted }), 0);
    const slow = setTimeout(() => setSlow(true), slowStartMs);
    return () => {
      isWanted = false;
      clearTimeout(start);
      clearTimeout(slow);
    };
  }, [acrValues, problem]);

  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      {problem && <Text text={problem} size="TextFieldSize" align="center" role="alert" />}
      <Loader isLoading={isSlow} backdropColor="transparent" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, justifyContent: 'center', padding: 32 } });
