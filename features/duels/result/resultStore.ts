import { createScreenStore, onSuccess, type EpicApi, type StateOf } from '#/data/core';
import { myMechanicAction as a, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';

const slices = {
  currentInfo: {
    currentUser: myOrganizationReducer.user,
    formDetail: myMechanicReducer.formDetail,
    leaderboard: myMechanicReducer.formLeaderboard,
    duelCompetitionStats: myMechanicReducer.duelCompetitionStatistics,
  },
};
export type ResultState = StateOf<typeof slices>;

/** Loads how often each of the two has won against the other, once both are known. */
const loadPastDuels = onSuccess(
  [a.formLeaderboard, myOrganizationAction.loadCurrentUser],
  (_answer, { state }: EpicApi<ResultState>) => {
    const { currentUser, leaderboard } = state.currentInfo;
    const rival = currentUser && leaderboard?.find(({ Party }) => Party && Party.PartyUId !== currentUser.PartyUId);
    return rival?.Party ? a.loadDuelCompetitionStatistics.trigger(rival.Party.PartyUId) : null;
  },
);

export const resultStore = createScreenStore(slices, [loadPastDuels]);
