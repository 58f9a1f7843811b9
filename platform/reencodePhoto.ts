import type { ImagePickerAsset } from 'expo-image-picker';
import type { ReencodeOptions } from './photos';

/** Returns the photo without its metadata, scaled down to `maxEdge`. */
export async function reencodePhoto(
  picture: ImagePickerAsset,
  { maxEdge, quality }: ReencodeOptions,
): Promise<ImagePickerAsset> {
  const { file } = picture;
  if (!file) throw new Error('The picked photo has no file');
  const scale = Math.min(1, maxEdge / Math.max(picture.width, picture.height));
  const [width, height] = [Math.round(picture.width * scale), Math.round(picture.height * scale)];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const original = await createImageBitmap(file);
  const context = canvas.getContext('2d');
  // JPEG has no transparency: without the white background, transparent parts would be black.
  const type = file.type === 'image/png' ? file.type : 'image/jpeg';
  if (context && type === 'image/jpeg') {
    context.fillStyle = 'white';
    context.fillRect(0, 0, width, height);
  }
  context?.drawImage(original, 0, 0, width, height);
  original.close();
  const drawn = await new Promise<Blob | null>((done) => canvas.toBlob(done, type, quality));
  if (!drawn) throw new Error('The browser could not encode the photo');
  const name = `${file.name.replace(/\.\w+$/, '')}.${type === 'image/png' ? 'png' : 'jpg'}`;
  return { ...picture, file: new File([drawn], name, { type }), uri: URL.createObjectURL(drawn), width, height };
}
