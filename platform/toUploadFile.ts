import type { ImagePickerAsset } from 'expo-image-picker';

/** A chosen picture as a file that a form can carry. */
export function toUploadFile({ file }: Pick<ImagePickerAsset, 'uri' | 'file'>): Blob {
  if (!file) throw new Error('The browser has handed over no file');
  return file;
}
