import type { Post } from '#/data/records';
import { signal } from '#/platform/signal';

/** Somebody has changed their own outfit. */
export const outfitChanged = signal<Post>();
/** A vote has been given or taken back on the page that lists the outfits. */
export const voteGiven = signal();
/** A vote has been taken back on another page than the one that lists the outfits. */
export const voteWithdrawn = signal();
