import { createSimpleAction } from '#/data/core';
import type { Chapter } from '#/data/records';

// What only the page of a chapter does; everything else that it dispatches belongs to the data.

export const showSheet = createSimpleAction<boolean>('JOURNEY/SHOWSHEET');
/** On to the next mission, as soon as it is known which one that is. */
export const goToNextMission = createSimpleAction<boolean>('JOURNEY/GOON');
/** The chapter is about to be loaded: what is known of it dates from before a run. */
export const expectChapter = createSimpleAction<Chapter>('JOURNEY/EXPECTCHAPTER');
