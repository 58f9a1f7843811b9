import { File } from 'expo-file-system';
import type { ImagePickerAsset } from 'expo-image-picker';

/** A chosen picture as a file that a form can carry. */
export const toUploadFile = ({ uri }: Pick<ImagePickerAsset, 'uri' | 'file'>): Blob => new File(uri);
