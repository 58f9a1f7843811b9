import type { ActionRecord } from '../core/actions';
import type { Paged } from '../core/reducers';
import type {
  Form,
  FormGroup,
  GroupedPageEntry,
  Id,
  Mission,
  MissionGroup,
  PagedResult,
  RewardGroup,
  UserReward,
} from '../records';

// A response is either a list of groups, which resets the value, or a page of the records in one group.
type GroupsOrPage<G, T> = G[] | PagedResult<T> | null;
type Pages<T, K = string> = GroupedPageEntry<T, K>[] | null;

/** Appends a later page, or starts again with page 1. Ignores pages that are already stored. */
function withNextPage<T>(stored: PagedResult<T> | null, page: PagedResult<T>): PagedResult<T> | null {
  if (stored?.Data && Number(stored.PageNumber) < Number(page.PageNumber)) {
    return { ...page, Data: [...stored.Data, ...page.Data] };
  }
  return Number(page.PageNumber) === 1 ? page : stored;
}

const groupsWithoutPages = (groupIds: Id[]) => groupIds.map((id) => ({ Key: `${id}_`, Value: null }));

/** Stores a page under "<group id>_<status>". The status is empty until the group has a page. */
function storePage<T>(entries: GroupedPageEntry<T>[], page: PagedResult<T>, groupId?: Id, status = '') {
  const key = `${groupId}_${status}`;
  let isStored = false;
  const updated = entries.map((entry) => {
    if (entry.Key !== key && entry.Key !== `${groupId}_`) return entry;
    isStored = true;
    return { Key: key, Value: entry.Key === key ? withNextPage(entry.Value, page) : page };
  });
  return isStored ? updated : [...updated, { Key: key, Value: page }];
}

export function handle_successMissions(
  state: Pages<Mission>,
  { payload }: ActionRecord<GroupsOrPage<MissionGroup, Mission>>,
): Pages<Mission> {
  if (!payload) return state;
  if (Array.isArray(payload)) return groupsWithoutPages(payload.map((group) => group.MissionGroupId));
  const first = payload.Data?.[0];
  return state && first ? storePage(state, payload, first.MissionGroupId, first.Status) : state;
}

export function handle_successForms(
  state: Pages<Form>,
  { payload }: ActionRecord<GroupsOrPage<FormGroup, Form>>,
): Pages<Form> {
  if (Array.isArray(payload)) return groupsWithoutPages(payload.map((group) => group.FormGroupId));
  if (!state) return null;
  if (!payload) return state.map((entry) => ({ ...entry, Value: null }));
  const first = payload.Data?.[0];
  if (first) return storePage(state, payload, first.FormGroupId, first.Status);
  // An empty later page only means that the list has ended.
  if (Number(payload.PageNumber) > 1) return state;
  return state.map((entry) => (entry.Value?.Data ? { ...entry, Value: { ...entry.Value, Data: [] } } : entry));
}

/** Rewards are stored by group only, not by status. */
export function handle_successRewards(
  state: Pages<UserReward, Id>,
  { payload }: ActionRecord<GroupsOrPage<RewardGroup, UserReward>>,
): Pages<UserReward, Id> {
  if (!payload) return null;
  if (Array.isArray(payload)) return payload.map((group) => ({ Key: group.RewardGroupId, Value: null }));
  const first = payload.Data?.[0];
  if (!state || !first) return state;
  return state.map((entry) => {
    if (String(entry.Key) !== String(first.RewardGroupId)) return entry;
    if (!entry.Value?.Data) return { ...entry, Value: payload };
    return entry.Value.HasNext && Number(entry.Value.PageNumber) < Number(payload.PageNumber)
      ? { ...entry, Value: withNextPage(entry.Value, payload) }
      : entry;
  });
}

/** Unlike `handle_successPaged`, keeps the other fields of a page without rows. */
function mergePages<P extends Paged<unknown>>(state: P | null, page: P | null | undefined, isLaterPage: boolean) {
  return state?.Data && page && isLaterPage ? { ...page, Data: [...state.Data, ...(page.Data ?? [])] } : (page ?? null);
}

export function handle_successKudos<P extends Paged<unknown>>(state: P | null, { payload }: ActionRecord<P>): P | null {
  return mergePages(state, payload, Number(payload?.PageNumber) !== 1);
}

export function handle_successActivityTransactions<P extends Paged<unknown>>(
  state: P | null,
  { payload }: ActionRecord<P>,
): P | null {
  return mergePages(state, payload, Number(payload?.PageNumber) > 1);
}

/** Badge groups are named after a season or an event. Among goods, "Rozetleri" (badges) makes clear what they are. */
export function handle_successMarketGroups(
  _state: RewardGroup[] | null,
  { payload, meta }: ActionRecord<RewardGroup[]>,
): RewardGroup[] | null {
  if (meta?.clearing) return null;
  return (payload ?? []).map((group) =>
    group.RewardUType === 'BDG' ? { ...group, Name: `${group.Name ?? ''} Rozetleri` } : group,
  );
}
