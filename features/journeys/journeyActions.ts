import { createSimpleAction } from '#/data/core';
import type { Chapter } from '#/data/records';

// Actions that only the chapter screen uses. All others are in `data/`.

export const showSheet = createSimpleAction<boolean>('JOURNEY/SHOWSHEET');
/** Opens the next mission as soon as the server has named it. False cancels that. */
export const goToNextMission = createSimpleAction<boolean>('JOURNEY/GOON');
/** Reloads the chapter after a quiz, once the server has counted the result. */
export const expectChapter = createSimpleAction<Chapter>('JOURNEY/EXPECTCHAPTER');
