import type { ActionRecord } from '#/data/core';
import { on, slice } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { GroupedPageEntry, Mission, PagedResult } from '#/data/records';

type Pages = GroupedPageEntry<Mission>[] | null;

function addPage(pages: Pages, { payload }: ActionRecord<PagedResult<Mission> | null>): Pages {
  const first = payload?.Data?.[0];
  if (!payload) return [];
  const page = { Key: `${first?.MissionGroupId ?? ''}_${first?.Status ?? ''}`, Value: payload };
  // Whoever has scrolled on and comes back from a mission must find it where it was.
  if (Number(payload.PageNumber) === 1) return first ? [page, ...(payload.HasNext ? (pages ?? []).slice(1) : [])] : [];
  const last = pages?.at(-1);
  // A page that follows on nothing was asked for by a list that is gone.
  if (!last || Number(payload.PageNumber) !== Number(last.Value?.PageNumber) + 1) return pages;
  return [...(pages ?? []), first ? page : { Key: last.Key, Value: { ...payload, Data: [], HasNext: false } }];
}

const a = myMechanicAction;

/** What a screen's slice holds as `userMissions`: the pages of the one list that it shows, in order. */
export const missionPages = slice<Pages>(
  [],
  on(
    addPage,
    a.loadCurrentUserMissions,
    a.loadCurrentUserViewMissions,
    a.loadUserMissions,
    a.loadCurrentManagerUserMissions,
  ),
  a.setCurrentUserMissions,
);
