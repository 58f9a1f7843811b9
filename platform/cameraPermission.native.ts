import { requestCameraPermissionsAsync } from 'expo-image-picker';
import { PermissionsAndroid, Platform } from 'react-native';

/** Android shows it to whoever has refused before. */
const explanation = {
  title: 'App Camera Permission',
  message: 'App needs access to your camera ',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
};

export async function mayUseCamera(): Promise<boolean> {
  if (Platform.OS !== 'android') return (await requestCameraPermissionsAsync()).granted;
  const { PERMISSIONS, RESULTS, request } = PermissionsAndroid;
  return (await request(PERMISSIONS.CAMERA, explanation)) === RESULTS.GRANTED;
}
