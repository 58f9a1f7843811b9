import type { Post } from '#/data/records';

/** The picture of an outfit. One that was changed a moment ago lies on this device. */
export function pictureOf({ PostMedias }: Post): string | undefined {
  const media = PostMedias?.[0];
  return media?.Uri || media?.MediaUrl;
}
