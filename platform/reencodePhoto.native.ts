import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { ReencodeOptions } from './photos';

/** Returns the photo without its metadata, scaled down to `maxEdge`. */
export async function reencodePhoto(
  picture: ImagePickerAsset,
  { maxEdge, quality }: ReencodeOptions,
): Promise<ImagePickerAsset> {
  const { width, height, uri, mimeType } = picture;
  const drawing = ImageManipulator.manipulate(uri);
  if (Math.max(width, height) > maxEdge) {
    drawing.resize(width > height ? { width: maxEdge } : { height: maxEdge });
  }
  const drawn = await drawing.renderAsync();
  // JPEG has no transparency.
  const format = mimeType === 'image/png' ? SaveFormat.PNG : SaveFormat.JPEG;
  return { ...picture, ...(await drawn.saveAsync({ compress: quality, format })) };
}
