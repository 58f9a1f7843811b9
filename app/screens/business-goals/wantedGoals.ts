import { myMechanicAction } from '../../../data';
import type { ActionRecord } from '../../../data/core';
import { on, slice } from '../../../data/core';
import type { GroupedPageEntry, Id, Mission, PagedResult } from '../../../data/records';

type Entries = GroupedPageEntry<Mission>[] | null;

const { loadCurrentUserMissions, loadUserMissions, loadCurrentManagerUserMissions, setCurrentUserMissions } =
  myMechanicAction;

function withPage(entries: Entries, { payload: page, meta }: ActionRecord<PagedResult<Mission>>): Entries {
  const wanted = entries?.[0];
  if (!page || !wanted || meta?.for !== wanted.Key) return entries;
  const number = Number(page.PageNumber);
  if (number === 1) return [{ ...wanted, Value: page }];
  const { Value: held } = wanted;
  if (!held || number !== Number(held.PageNumber) + 1) return entries;
  return [{ ...wanted, Value: { ...page, Data: [...held.Data, ...page.Data] } }];
}

/**
 * The goals on the screen: one entry, whose key names the group and the person or team. A page that was asked for
 * anything else comes too late and is left out.
 */
export const wantedGoals = slice<Entries>(
  [],
  on(withPage, loadCurrentUserMissions, loadUserMissions, loadCurrentManagerUserMissions),
  setCurrentUserMissions,
);

/** Names the wanted goals. Those that are held already stay in sight until their first page has come anew. */
export function wantGoals(held: Entries, groupId: Id, partyUId: string | null): GroupedPageEntry<Mission> {
  const Key = `${groupId}_${partyUId ?? ''}`;
  return held?.find((entry) => entry.Key === Key) ?? { Key, Value: null };
}
