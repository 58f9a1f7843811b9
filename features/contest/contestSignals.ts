import type { Post } from '#/data/records';
import { createEmitter } from '#/platform/createEmitter';

/** Emitted after the user has edited their own outfit. */
export const outfitChanged = createEmitter<Post>();
