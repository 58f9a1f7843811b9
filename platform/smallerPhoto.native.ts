import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import type { ImagePickerAsset } from 'expo-image-picker';
import type { Shrinking } from './photos';

/** The picture, made so small that neither edge is longer than wanted. */
export async function smallerPhoto(
  picture: ImagePickerAsset,
  { longestEdge, quality }: Shrinking,
): Promise<ImagePickerAsset> {
  const { width, height, uri } = picture;
  if (Math.max(width, height) <= longestEdge) return picture;
  const size = width > height ? { width: longestEdge } : { height: longestEdge };
  const drawn = await ImageManipulator.manipulate(uri).resize(size).renderAsync();
  return { ...picture, ...(await drawn.saveAsync({ compress: quality, format: SaveFormat.JPEG })) };
}
