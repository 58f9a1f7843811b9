import { getCameraPermissionsAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { Alert, Platform } from 'react-native';
import type { CameraPermission } from './cameraPermission';

export type { CameraPermission } from './cameraPermission';

/** Resolves to true if the user wants to be asked again. */
const explain = () =>
  new Promise<boolean>((resolve) => {
    const stop = () => resolve(false);
    Alert.alert(
      'App Camera Permission',
      'App needs access to your camera ',
      [
        { text: 'Ask Me Later', onPress: stop },
        { text: 'Cancel', onPress: stop },
        { text: 'OK', onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: stop },
    );
  });

export async function requestCameraPermission(): Promise<CameraPermission> {
  const before = await getCameraPermissionsAsync();
  if (before.granted) return 'given';
  // Android can ask again after a refusal, but wants apps to explain the reason first.
  const wasRefused = Platform.OS === 'android' && before.status === 'denied' && before.canAskAgain;
  if (wasRefused && !(await explain())) return 'refused';
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  return granted ? 'given' : canAskAgain ? 'refused' : 'refusedForGood';
}
