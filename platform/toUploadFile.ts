import type { ImagePickerAsset } from 'expo-image-picker';

/** Returns a photo as a file for `FormData`. */
export function toUploadFile({ file }: Pick<ImagePickerAsset, 'uri' | 'file'>): Blob {
  if (!file) throw new Error('The picked photo has no file');
  return file;
}
