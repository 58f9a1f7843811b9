import type { Post } from '#/data/records';
import { createEmitter } from '#/platform/createEmitter';

/** Somebody has changed their own outfit. */
export const outfitChanged = createEmitter<Post>();
