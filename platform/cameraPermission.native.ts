import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid, Platform } from 'react-native';
import type { CameraPermission } from './cameraPermission';

export type { CameraPermission } from './cameraPermission';

/** Android shows it to whoever has refused before. */
const explanation = {
  title: 'App Camera Permission',
  message: 'App needs access to your camera ',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

export async function askForCamera(): Promise<CameraPermission> {
  if (Platform.OS === 'android') {
    const { PERMISSIONS, RESULTS, request } = PermissionsAndroid;
    const answer = await request(PERMISSIONS.CAMERA, explanation);
    return answer === RESULTS.GRANTED ? 'given' : answer === RESULTS.DENIED ? 'refused' : 'refusedForGood';
  }
  return (await requestCameraPermissionsAsync()).granted ? 'given' : 'refusedForGood';
}
