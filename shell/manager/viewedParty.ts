import {
  createSimpleAction,
  type EpicResult,
  type Epic,
  onAnySet,
  type EpicApi,
  slice,
  type StateOf,
} from '#/data/core';
import { type ManagerChoice, viewingSelf } from './managerChoice';

const name = 'currentInfo';

/** Turns a page to somebody else. */
export const setViewedParty = createSimpleAction<ManagerChoice>('MANAGER/SETSHOWN');
const reloadViewedParty = createSimpleAction<void>('MANAGER/SHOWANEW');

/** What the slice "currentInfo" of a page for managers holds: whom the page shows. */
export const managerSlices = { viewedParty: slice<ManagerChoice>(viewingSelf, setViewedParty) };
export type ManagerState = StateOf<{ [name]: typeof managerSlices }>;
type Info = Pick<ManagerState['currentInfo'], 'viewedParty'>;

/** Whom a page shows: a member, a whole team, or with neither whoever is signed in. */
export interface ViewedIds {
  userUId: string | null;
  teamUId: string | null;
}

export const viewedIdsOf = ({ viewedParty: { member, team } }: Info): ViewedIds => ({
  userUId: member?.PartyUId ?? null,
  teamUId: (!member && team?.PartyUId) || null,
});

/** The kind of what is chosen; null for oneself. */
export const viewedKindOf = ({ viewedParty: { member, team } }: Info) => (member ? 'member' : team ? 'team' : null);
export type ViewedKind = ReturnType<typeof viewedKindOf>;

/**
 * What a page loads about whom it shows: each time that it comes to the front, when its manager turns to somebody else,
 * on `reload()`, and when one of the other `choices` is set. What happens in one go leads to one step.
 */
export const onViewedParty = <S extends ManagerState>(
  step: (who: ViewedIds, api: EpicApi<S>) => EpicResult,
  ...choices: readonly { Type: string }[]
): Epic<S> =>
  onAnySet([setViewedParty, reloadViewedParty, ...choices], (api: EpicApi<S>) =>
    step(viewedIdsOf(api.state.currentInfo), api),
  );

/** The record after which a page loads anew whatever it shows about somebody. */
export const reload = () => reloadViewedParty.triggerWithName(name);
