import { createSimpleAction, slice } from '#/data/core';

/** Announcements for oneself alone, or for the whole shop; null as long as nobody has chosen. */
export const setAnnouncementOwner = createSimpleAction<boolean | null>('HOME/ANNOUNCEMENTOWNER');
export const announcementOwner = slice<boolean | null>(null, setAnnouncementOwner);
