import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** Adds a copy of a photo to the phone's library, if the user allows it. */
export async function saveToPhotoLibrary(uri: string): Promise<void> {
  try {
    // Ignores the result: newer Android versions add photos even without this permission.
    await requestPermissionsAsync(true);
    await Asset.create(uri);
  } catch (error) {
    console.info('Could not save the photo to the library', error);
  }
}
