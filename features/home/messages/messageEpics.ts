import type { ActionRecord, EpicApi } from '#/data/core';
import { onSet, onSuccess } from '#/data/core';
import { myCommunicationAction } from '#/data/communication';
import { popUpNotifications } from '#/features/feed/popups/popUp';
import { onViewedParty, type ViewedIds, viewedIdsOf } from '#/shell/manager/viewedParty';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { HomeState } from '../homeSlices';
import { setAnnouncementOwner } from './announcementOwner';

const name = 'currentInfo';
const a = myCommunicationAction;
const mottos = { PageNumber: 1, PageSize: { E: 5, T: 10, V: 15 }[currentRoot] };

/** Managers read the messages of the party that they view. */
const readerOf = ({ userUId, teamUId }: ViewedIds) => userUId || teamUId;

function loadMottos(shown: ViewedIds): ActionRecord {
  const reader = readerOf(shown);
  return reader
    ? a.loadCurrentManagerUserMottos.triggerWithName(name, reader)
    : a.loadCurrentUserMottos.triggerWithName(name, mottos);
}

function loadAnnouncements({ currentInfo }: HomeState): ActionRecord {
  const shown = viewedIdsOf(currentInfo);
  const reader = readerOf(shown);
  const { announcementOwner: owner } = currentInfo;
  if (reader) return a.loadCurrentManagerUserAnnouncements.triggerWithName(name, reader);
  const query = owner === null ? undefined : { PageNumber: 1, owner };
  return a.loadCurrentUserAnnouncements.triggerWithName(name, query);
}

const loadMessages = onViewedParty((who, { state }: EpicApi<HomeState>) => [loadMottos(who), loadAnnouncements(state)]);

const loadOwners = onSet(setAnnouncementOwner, (_owner, { state }: EpicApi<HomeState>) => loadAnnouncements(state));

const tellNotifications = onSuccess(a.loadCurrentUserNewNotifications, (found, { screen }) =>
  popUpNotifications(found, screen),
);

export const messageEpics = [loadMessages, loadOwners, tellNotifications];
