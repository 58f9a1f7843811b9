import { File } from 'expo-file-system';
import type { ImagePickerAsset } from 'expo-image-picker';

/** Returns a photo as a file for `FormData`. */
export const toUploadFile = ({ uri }: Pick<ImagePickerAsset, 'uri' | 'file'>): Blob => new File(uri);
