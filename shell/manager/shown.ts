import {
  createSimpleAction,
  type EpicResult,
  type Epic,
  onAnySet,
  type EpicApi,
  slice,
  type StateOf,
} from '#/data/core';
import { type ManagerChoice, oneself } from './managerChoice';

const name = 'currentInfo';

/** Turns a page to somebody else. */
export const setShown = createSimpleAction<ManagerChoice>('MANAGER/SETSHOWN');
const showAnew = createSimpleAction<void>('MANAGER/SHOWANEW');

/** What the slice "currentInfo" of a page for managers holds: whom the page shows. */
export const managerSlices = { shown: slice<ManagerChoice>(oneself, setShown) };
export type ManagerState = StateOf<{ [name]: typeof managerSlices }>;
type Info = Pick<ManagerState['currentInfo'], 'shown'>;

/** Whom a page shows: a member, a whole team, or with neither whoever is signed in. */
export interface ShownIds {
  userUId: string | null;
  teamUId: string | null;
}

export const idsShownIn = ({ shown: { member, team } }: Info): ShownIds => ({
  userUId: member?.PartyUId ?? null,
  teamUId: (!member && team?.PartyUId) || null,
});

/** The kind of what is chosen; null for oneself. */
export const chosenIn = ({ shown: { member, team } }: Info) => (member ? 'member' : team ? 'team' : null);
export type Chosen = ReturnType<typeof chosenIn>;

/**
 * What a page loads about whom it shows: each time that it comes to the front, when its manager turns to somebody else,
 * on `reload()`, and when one of the other `choices` is set. What happens in one go leads to one step.
 */
export const onShown = <S extends ManagerState>(
  step: (who: ShownIds, api: EpicApi<S>) => EpicResult,
  ...choices: readonly { Type: string }[]
): Epic<S> =>
  onAnySet([setShown, showAnew, ...choices], (api: EpicApi<S>) => step(idsShownIn(api.state.currentInfo), api));

/** The record after which a page loads anew whatever it shows about somebody. */
export const reload = () => showAnew.triggerWithName(name);
