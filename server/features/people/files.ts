/*
 * Takes in pictures, keeps them in the shared `uploads` map and serves them again by id. An upload
 * answers with the id, which the client can then use for a download or as its profile picture. Ids
 * that end in `.pdf` and aren't uploads get a small document generated on the spot.
 */
import { randomBytes } from 'node:crypto';
import { notFound, Refusal, Reply } from '../../answers';
import { withBody, upload } from '../../checks';
import { page } from '../../lists';
import { uploads } from '../../pictures';
import type { Routes } from '../../router';
import { localized } from '../../world/texts';

/** Refuse other types: an HTML file or SVG could run scripts on this address. */
const pictureTypes = ['image/png', 'image/jpeg', 'image/gif', 'image/webp', 'image/heic'];

/** Avatars for users without a photo. */
export const avatars = Array.from({ length: 30 }, (_, i) => ({
  ShortId: `avatar${i + 1}`,
  DownloadUrl: `/pictures/people/avatar${i + 1}.svg`,
}));

/**
 * Nine bytes become exactly twelve base64url characters, without padding or characters that a path
 * would have to escape. With the prefix an id has 13 characters, so it can't equal the word
 * `null`, which the image route reserves.
 */
const newId = () => `p${randomBytes(9).toString('base64url')}`;

export const files: Routes = {
  'POST /api/Upload': withBody(upload, async ({ body }) => {
    // The field may be missing or plain text, so the check for a `Blob` must come before its type
    // is read.
    const image = body.get('image');
    if (!(image instanceof Blob) || !pictureTypes.includes(image.type)) {
      throw new Refusal(400, '1', localized('Yalnızca resim gönderebilirsin.', 'Only pictures can be sent.'));
    }
    const id = newId();
    uploads.set(id, { file: newId(), type: image.type, bytes: new Uint8Array(await image.arrayBuffer()) });
    return id;
  }),
  'GET /api/{Download,Media}/{id}'({ params }) {
    const id = params.id ?? '';
    // Uploads are looked up first; the ending matters only for ids that aren't among them.
    const picture = uploads.get(id);
    if (picture) return new Reply(200, picture.bytes, { 'Content-Type': picture.type });
    return id.endsWith('.pdf')
      ? new Reply(200, document(id), { 'Content-Type': 'application/pdf' })
      : notFound(localized('Dosya', 'The file'));
  },
  'GET /api/Avatars': ({ query }) => page(avatars, query),
};

/** Returns a PDF file with one page that shows its name. */
function document(name: string): Uint8Array {
  // Removes parentheses and backslashes, among others, since they would end or escape the PDF
  // string. What remains is ASCII, so one character is one byte.
  const text = `BT /F1 28 Tf 72 720 Td (${name.replace(/[^\w .-]/g, '')}) Tj 0 -40 Td /F1 14 Tf (Brellium) Tj ET`;
  // The position decides the object number: the first entry is object 1, and references such as `2
  // 0 R` rely on this order.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ];
  let file = '%PDF-1.4\n';
  // Notes the offset of each object before appending it. The header is 9 bytes long, so the first
  // entry begins with `0000000009`. Each entry must be exactly 20 bytes, which is why there is a
  // space before the line break.
  const places = objects.map((object, i) => {
    const place = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  // The size 6 is the five objects plus the free entry 0; both numbers must change if an object is
  // added.
  file += `xref\n0 6\n0000000000 65535 f \n${places.join('')}trailer\n<< /Size 6 /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
