import {
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { saveToPhotoLibrary } from './saveToPhotoLibrary';
import { reencodePhoto } from './reencodePhoto';
import { toUploadFile } from './toUploadFile';

export interface Photo {
  /** Where the picture lies on this device, to show it at once. */
  uri: string;
  /** What an upload takes: the picture as its part "image". */
  form: FormData;
}

/** How a picture is drawn anew before it goes out. */
export interface ReencodeOptions {
  maxEdge: number;
  quality: number;
}

export interface PhotoOptions {
  from?: 'library' | 'camera';
  /** From 0 to 1. */
  quality?: number;
  /** In pixels. A larger picture is made smaller, in its own proportions: at most as large as screens show it. */
  maxEdge?: number;
  /** What the camera takes also goes into the phone's own library. */
  savesToLibrary?: boolean;
}

/**
 * Lets somebody choose or take a picture. Null when they change their mind; fails where it can't be had: an iPhone may
 * first have to fetch it from elsewhere.
 */
export async function pickPhoto(wish: PhotoOptions = {}): Promise<Photo | null> {
  const { from = 'library', quality = 0.7, maxEdge = 2048, savesToLibrary } = wish;
  const options = {
    mediaTypes: ['images' as const],
    // It is packed only once, below.
    quality: 1,
    // An iPhone keeps its photos in a format that most browsers can't show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  };
  try {
    const answer = await (from === 'camera' ? launchCameraAsync(options) : launchImageLibraryAsync(options));
    const chosen = answer.assets?.[0];
    if (!chosen) return null;
    if (!chosen.height) throw new Error('This is no picture');
    if (from === 'camera' && savesToLibrary) void saveToPhotoLibrary(chosen.uri);
    // The file of a photo says where it was taken, and colleagues can fetch it.
    const picture = await reencodePhoto(chosen, { maxEdge, quality });
    const form = new FormData();
    form.append('image', toUploadFile(picture));
    return { uri: picture.uri, form };
  } catch (error) {
    console.warn('No picture could be taken over', error);
    throw error;
  }
}
