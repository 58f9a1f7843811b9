import { launchCameraAsync, launchImageLibraryAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { uploadable } from './uploadable';

export interface Photo {
  /** Where the picture lies on this device, to show it at once. */
  uri: string;
  /** What an upload takes: the picture as its part "image". */
  form: FormData;
}

export interface PhotoWish {
  from?: 'library' | 'camera';
  /** From 0 to 1. */
  quality?: number;
}

/** Lets somebody choose or take a picture. Null when they change their mind, refuse the camera or choose no picture. */
export async function pickPhoto({ from = 'library', quality = 0.7 }: PhotoWish = {}): Promise<Photo | null> {
  const options = { mediaTypes: ['images' as const], quality };
  try {
    if (from === 'camera' && !(await requestCameraPermissionsAsync()).granted) return null;
    const picked = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
    const picture = picked.assets?.[0];
    // What cannot be drawn has no height.
    if (!picture?.height) return null;
    const form = new FormData();
    form.append('image', uploadable(picture));
    return { uri: picture.uri, form };
  } catch (error) {
    console.warn('No picture could be taken over', error);
    return null;
  }
}
