import type { FormQuestion } from '#/data/records';
import { isWebAddress } from '#/ui-kit/web/WebFrameProps';

export type Medium =
  | { kind: 'picture' | 'sound' | 'video'; address: string }
  /** A YouTube video, which only plays in YouTube's own player. */
  | { kind: 'embedded'; address: string };

/** Returns the first medium of a question. Others aren't shown. */
export function mediumOf(question: FormQuestion | null | undefined): Medium | null {
  const { MediaType, MediaUrl: address } = question?.QuestionMedias?.[0] ?? {};
  if (!address) return null;
  if (MediaType === 'IMG') return address.length > 1 ? { kind: 'picture', address } : null;
  if (MediaType === 'AUD') return { kind: 'sound', address: address.replace('Download', 'Media') };
  if (!isWebAddress(address)) return null;
  if (!address.includes('youtu')) return { kind: 'video', address };
  const id = youTubeId(address);
  return id ? { kind: 'embedded', address: `https://www.youtube-nocookie.com/embed/${encodeURIComponent(id)}` } : null;
}

/** Finds the ID in "…/watch?v=ID" (the last one, if there are two) or in a short link, "…/ID". */
function youTubeId(address: string): string | undefined {
  const [path = '', query = ''] = address.split('#')[0]?.split('?') ?? [];
  const own = query
    .split('&')
    .findLast((part) => part.startsWith('v='))
    ?.slice(2);
  return own || /youtu\.be\/([\w-]+)/.exec(path)?.[1];
}

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Returns a web page that only contains one video. */
export const videoPage = (address: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width, initial-scale=1">
<body style="margin:0;display:flex;justify-content:center;height:100vh;background:#000">
<video controls playsinline preload="none" style="height:100%;max-width:100%"><source src="${escapeHtml(address)}" type="video/mp4"></video>`;
