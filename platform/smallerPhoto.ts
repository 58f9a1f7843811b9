import type { ImagePickerAsset } from 'expo-image-picker';
import type { Shrinking } from './photos';

/** The picture, made so small that neither edge is longer than wanted. */
export async function smallerPhoto(
  picture: ImagePickerAsset,
  { longestEdge, quality }: Shrinking,
): Promise<ImagePickerAsset> {
  const { file } = picture;
  const scale = longestEdge / Math.max(picture.width, picture.height);
  if (!file || scale >= 1) return picture;
  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const original = await createImageBitmap(file);
  canvas.getContext('2d')?.drawImage(original, 0, 0, width, height);
  original.close();
  const small = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality));
  if (!small) return picture;
  const name = file.name.replace(/\.\w+$/, '') + '.jpg';
  return {
    ...picture,
    file: new File([small], name, { type: small.type }),
    uri: URL.createObjectURL(small),
    width,
    height,
  };
}
