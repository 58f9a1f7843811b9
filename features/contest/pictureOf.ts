import type { Post } from '#/data/records';

/** Returns the address of an outfit's picture. A picture that was just changed has a local `Uri`. */
export function pictureOf({ PostMedias }: Post): string | undefined {
  const media = PostMedias?.[0];
  return media?.Uri || media?.MediaUrl;
}
