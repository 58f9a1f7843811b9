import type { ActionRecord } from '#/data/core';
import { on, onStage, slice } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { GroupedPageEntry, Mission, PagedResult } from '#/data/records';

/** A page of missions, and the question that it answers: whose, in which group, in which status. */
interface MissionPage extends GroupedPageEntry<Mission> {
  for?: unknown;
}
type Pages = MissionPage[] | null;

/** The rows stay while the same question is asked again. Another one must not find them under its title. */
function keepAnswers(pages: Pages, { meta }: ActionRecord): Pages {
  return pages?.every((page) => page.for === meta?.for) ? pages : [];
}

function addPage(pages: Pages, { payload, meta }: ActionRecord<PagedResult<Mission> | null>): Pages {
  if (!payload) return pages;
  const first = payload.Data?.[0];
  const page = { Key: `${first?.MissionGroupId ?? ''}_${first?.Status ?? ''}`, Value: payload, for: meta?.for };
  if (Number(payload.PageNumber) === 1) return first ? [page] : [];
  const last = pages?.at(-1)?.Value?.PageNumber;
  // A page that follows on nothing was asked for by a list that has been reloaded since.
  return first && Number(payload.PageNumber) === Number(last) + 1 ? [...(pages ?? []), page] : pages;
}

const a = myMechanicAction;
const requests = [
  a.loadCurrentUserMissions,
  a.loadCurrentUserViewMissions,
  a.loadUserMissions,
  a.loadCurrentManagerUserMissions,
] as const;

/** What a screen's slice holds as `userMissions`: the pages of the one list that it shows, in order. */
export const missionPages = slice<Pages>(
  [],
  onStage('TriggerType', keepAnswers, ...requests),
  on(addPage, ...requests),
  a.setCurrentUserMissions,
);
