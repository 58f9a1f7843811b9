import {
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { saveToPhotoLibrary } from './saveToPhotoLibrary';
import { reencodePhoto } from './reencodePhoto';
import { toUploadFile } from './toUploadFile';

export interface Photo {
  /** A local address that shows the photo before it is uploaded. */
  uri: string;
  /** The body of the upload request. */
  form: FormData;
}

export interface ReencodeOptions {
  maxEdge: number;
  quality: number;
}

export interface PhotoOptions {
  from?: 'library' | 'camera';
  /** From 0 to 1. */
  quality?: number;
  /** In pixels. Larger photos are scaled down. */
  maxEdge?: number;
  /** Whether a photo from the camera is also added to the phone's library. */
  savesToLibrary?: boolean;
}

/**
 * Lets the user choose or take a photo. Returns null if they cancel, and rejects if the photo can't be read, for
 * example because an iPhone can't download it from iCloud.
 */
export async function pickPhoto(photoOptions: PhotoOptions = {}): Promise<Photo | null> {
  const { from = 'library', quality = 0.7, maxEdge = 2048, savesToLibrary } = photoOptions;
  const options = {
    mediaTypes: ['images' as const],
    // `reencodePhoto` compresses it.
    quality: 1,
    // Most browsers can't show HEIC, the format of iPhones.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  };
  try {
    const answer = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
    const chosen = answer.assets?.[0];
    if (!chosen) return null;
    if (!chosen.height) throw new Error('The picked file is not an image');
    if (from === 'camera' && savesToLibrary) void saveToPhotoLibrary(chosen.uri);
    // Also removes the metadata, which tells where the photo was taken: colleagues can download the file.
    const picture = await reencodePhoto(chosen, { maxEdge, quality });
    const form = new FormData();
    form.append('image', toUploadFile(picture));
    return { uri: picture.uri, form };
  } catch (error) {
    console.warn('Could not read the photo', error);
    throw error;
  }
}
