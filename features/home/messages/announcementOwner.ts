import { createSimpleAction, reducer } from '#/data/core';

/** True for personal announcements, false for those of the shop, null until the user has chosen. */
export const setAnnouncementOwner = createSimpleAction<boolean | null>('HOME/ANNOUNCEMENTOWNER');
export const announcementOwner = reducer<boolean | null>(null, setAnnouncementOwner);
