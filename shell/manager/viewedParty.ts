import {
  createSimpleAction,
  type EpicResult,
  type Epic,
  onAnySet,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { type ManagerChoice, viewingSelf } from './managerChoice';

const name = 'currentInfo';

/** Changes whose data a screen shows. */
export const setViewedParty = createSimpleAction<ManagerChoice>('MANAGER/SETSHOWN');
const reloadViewedParty = createSimpleAction<void>('MANAGER/SHOWANEW');

/** Slices for `currentInfo` of every manager screen. */
export const managerSlices = { viewedParty: reducer<ManagerChoice>(viewingSelf, setViewedParty) };
export type ManagerState = StateOf<{ [name]: typeof managerSlices }>;
type Info = Pick<ManagerState['currentInfo'], 'viewedParty'>;

/** The viewed member or team. Both are null for the signed-in user. */
export interface ViewedIds {
  userUId: string | null;
  teamUId: string | null;
}

export const viewedIdsOf = ({ viewedParty: { member, team } }: Info): ViewedIds => ({
  userUId: member?.PartyUId ?? null,
  teamUId: (!member && team?.PartyUId) || null,
});

/** Returns null while managers view themselves. */
export const viewedKindOf = ({ viewedParty: { member, team } }: Info) => (member ? 'member' : team ? 'team' : null);
export type ViewedKind = ReturnType<typeof viewedKindOf>;

/**
 * Creates an epic that loads the data of the viewed party. It runs whenever the screen gets the focus, the manager
 * chooses somebody else, or `reload()` or one of `otherActions` is dispatched. Several of these at once cause one run.
 */
export const onViewedParty = <S extends ManagerState>(
  loadData: (ids: ViewedIds, api: EpicApi<S>) => EpicResult,
  ...otherActions: readonly { Type: string }[]
): Epic<S> =>
  onAnySet([setViewedParty, reloadViewedParty, ...otherActions], (api: EpicApi<S>) =>
    loadData(viewedIdsOf(api.state.currentInfo), api),
  );

/** Dispatch this record to load the data of the viewed party again. */
export const reload = () => reloadViewedParty.triggerWithName(name);
