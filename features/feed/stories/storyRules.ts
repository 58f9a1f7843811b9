import { isSameId } from '#/data/core';
import type { Commessage, Id } from '#/data/records';
import { serverNow } from '#/platform/serverClock';

/** Leaves out stories that have expired. Without an `EndTime`, they never do. */
export function currentStories(stories: readonly Commessage[] | null | undefined, now = serverNow()): Commessage[] {
  return (stories ?? []).filter(({ EndTime }) => !EndTime || new Date(EndTime).getTime() > now);
}

export const isRead = ({ CommessageId }: Commessage, readIds: readonly Id[] | undefined): boolean =>
  !!readIds?.some((id) => isSameId(id, CommessageId));

export function unreadFirst(stories: readonly Commessage[], readIds: readonly Id[] | undefined): Commessage[] {
  const [read, unread] = [true, false].map((expected) =>
    stories.filter((story) => isRead(story, readIds) === expected),
  );
  return [...(unread ?? []), ...(read ?? [])];
}

/** Returns the number of empty slots behind the stories. */
export function emptySlots(storyCount: number, showEmptyItems: boolean | undefined): number {
  if (storyCount === 0) return 4;
  return showEmptyItems && storyCount <= 3 ? 3 : 0;
}

/** True if the story has a picture or a video, which has to load first. */
export const hasMedia = ({ MediaType, MediaUrl }: Commessage): boolean =>
  MediaType === 'VID' || (MediaType === 'IMG' && !!MediaUrl);

export const defaultMs = 5000;
const maxMs = 600_000;

/** Returns the duration in ms. `message` is in seconds, or Infinity if the length is unknown. */
export function videoMs(message: string): number {
  const seconds = Number(message);
  if (seconds === Infinity) return maxMs;
  return Number.isFinite(seconds) && seconds > 0 ? seconds * 1000 : defaultMs;
}

const escaped = (text: string) => text.replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);

export const endMessage = 'ended';
export const errorMessage = 'error';

/** Returns the web page that plays a video. It posts the duration, then `endMessage`, or only `errorMessage`. */
export const videoPage = (address: string): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
html, body { margin: 0; height: 100%; background: #000; user-select: none; -webkit-user-select: none }
video { width: 100%; height: 100%; object-fit: contain; background: #000 }
</style>
<video id="story" playsinline autoplay><source type="video/mp4" src="${escaped(address)}"></video>
<script>
const story = document.getElementById('story');
const post = (text) => window.ReactNativeWebView.postMessage(String(text));
// If a video has no stated length, Firefox reports the length of what it has loaded so far.
story.onloadedmetadata = () => {
  const { duration } = story;
  post(duration < 1 ? Infinity : duration);
  story.ondurationchange = () => {
    if (story.duration < duration + 1) return;
    story.ondurationchange = null;
    post(Infinity);
  };
};
story.onended = () => post('${endMessage}');
story.querySelector('source').onerror = () => post('${errorMessage}');
// Browsers that block sound until a press still play muted videos.
story.play().catch(() => { story.muted = true; story.play().catch(() => {}); });
</script>`;
