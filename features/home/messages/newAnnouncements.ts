import { myCommunicationAction } from '#/data/communication';
import { type ActionRecord, createSimpleAction, onKeyed, reducer } from '#/data/core';
import type { Commessage } from '#/data/records';

export const forgetNewAnnouncements = createSimpleAction<null>('HOME/FORGETNEWANNOUNCEMENTS');

/** Kept until the user has been told. The server sends each new announcement only once. */
export const newAnnouncements = reducer<Commessage[] | null>(
  null,
  onKeyed(
    (held, { payload }: ActionRecord<Commessage[] | null>) => (payload?.length ? payload : held),
    myCommunicationAction.loadCurrentUserNewAnnouncements,
  ),
  forgetNewAnnouncements,
);
