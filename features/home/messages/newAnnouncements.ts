import { myCommunicationAction } from '#/data/communication';
import { type ActionRecord, createSimpleAction, onKeyed, slice } from '#/data/core';
import type { Commessage } from '#/data/records';

export const forgetNewAnnouncements = createSimpleAction<null>('HOME/FORGETNEWANNOUNCEMENTS');

/** Kept until somebody has been told: the server hands them out once, and later answers hold others or none. */
export const newAnnouncements = slice<Commessage[] | null>(
  null,
  onKeyed(
    (held, { payload }: ActionRecord<Commessage[] | null>) => (payload?.length ? payload : held),
    myCommunicationAction.loadCurrentUserNewAnnouncements,
  ),
  forgetNewAnnouncements,
);
