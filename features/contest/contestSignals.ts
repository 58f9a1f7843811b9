import type { Post } from '#/data/records';
import { signal } from '#/platform/signal';

/** Somebody has changed their own outfit. */
export const outfitChanged = signal<Post>();
