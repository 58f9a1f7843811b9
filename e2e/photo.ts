import type { Phone } from './Phone';

/** A red image of one pixel. */
export const photo = {
  name: 'photo.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8DwHwAFBQIAX8jx0gAAAABJRU5ErkJggg==',
    'base64',
  ),
};

/** Presses a button that opens the file chooser, and chooses a photo. */
export async function choosePhoto(phone: Phone, button: string, chosen = photo): Promise<void> {
  const [chooser] = await Promise.all([phone.page.waitForEvent('filechooser'), phone.press(button)]);
  await chooser.setFiles(chosen);
}

/** Returns a photo like those of a phone's camera, with the place in its Exif data. */
export async function photoTakenAt(phone: Phone, place: string) {
  const drawn = await phone.page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 80, height: 60 });
    return canvas.toDataURL('image/jpeg').split(',')[1] ?? '';
  });
  const picture = Buffer.from(drawn, 'base64');
  const words = Buffer.from(`Exif\0\0${place}`);
  const mark = Buffer.from([0xff, 0xe1, 0, words.length + 2]);
  const buffer = Buffer.concat([picture.subarray(0, 2), mark, words, picture.subarray(2)]);
  return { name: 'IMG_1.jpg', mimeType: 'image/jpeg', buffer };
}
