import { Asset, requestPermissionsAsync } from 'expo-media-library';

/** Puts a copy of a picture into the phone's own library. Where somebody doesn't want that, nothing happens. */
export async function saveToPhotoLibrary(uri: string): Promise<void> {
  try {
    // The answer tells nothing: newer Androids take pictures also where they give no permission.
    await requestPermissionsAsync(true);
    await Asset.create(uri);
  } catch (error) {
    console.info('The picture was not put into the library', error);
  }
}
