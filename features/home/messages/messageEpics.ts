import type { ActionRecord, EpicApi } from '#/data/core';
import { onSet, onSuccess } from '#/data/core';
import { myCommunicationAction } from '#/data/communication';
import { popUpNotifications } from '#/features/feed/popups/popUpNotifications';
import { onViewedParty, type ViewedIds, viewedIdsOf } from '#/shell/manager/viewedParty';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { HomeState } from '../homeSlices';
import { setAnnouncementOwner } from './announcementOwner';

const a = myCommunicationAction;
const mottos = { PageNumber: 1, PageSize: { E: 5, T: 10, V: 15 }[currentRoot] };

/** Managers read the messages of the party that they view. */
const viewedIdOf = ({ userUId, teamUId }: ViewedIds) => userUId || teamUId;

function loadMottos(shown: ViewedIds): ActionRecord {
  const viewedId = viewedIdOf(shown);
  return viewedId ? a.loadCurrentManagerUserMottos.trigger(viewedId) : a.loadCurrentUserMottos.trigger(mottos);
}

function loadAnnouncements({ currentInfo }: HomeState): ActionRecord {
  const shown = viewedIdsOf(currentInfo);
  const viewedId = viewedIdOf(shown);
  const { announcementOwner: owner } = currentInfo;
  if (viewedId) return a.loadCurrentManagerUserAnnouncements.trigger(viewedId);
  const query = owner === null ? undefined : { PageNumber: 1, owner };
  return a.loadCurrentUserAnnouncements.trigger(query);
}

const loadMessages = onViewedParty((who, { state }: EpicApi<HomeState>) => [loadMottos(who), loadAnnouncements(state)]);

const reloadAnnouncements = onSet(setAnnouncementOwner, (_owner, { state }: EpicApi<HomeState>) =>
  loadAnnouncements(state),
);

const showNotifications = onSuccess(a.loadCurrentUserNewNotifications, (found, { screen }) =>
  popUpNotifications(found, screen),
);

export const messageEpics = [loadMessages, reloadAnnouncements, showNotifications];
