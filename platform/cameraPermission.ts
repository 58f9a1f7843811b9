import { requestCameraPermissionsAsync } from 'expo-image-picker';

/** Whether the camera may be used; where nobody has decided yet, the system asks. */
export const mayUseCamera = async (): Promise<boolean> => (await requestCameraPermissionsAsync()).granted;
