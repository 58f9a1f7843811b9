import { createScreenStore, onSet, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';

const figures = {
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
  userRewards: myMechanicReducer.lastUserBadges,
};

const slices = {
  /** The signed-in user, and the colleagues to choose from. */
  currentInfo: {
    ...figures,
    user: myOrganizationReducer.user,
    teammates: myOrganizationReducer.teamMatesUser,
    activeTeammateUserUId: myOrganizationReducer.activeUserUId,
  },
  /** The chosen colleague. */
  compareInfo: { ...figures, user: myOrganizationReducer.activeUser },
};
export type CompareState = StateOf<typeof slices>;

const { loadTeammateUser, loadTeamMates, setActiveUserUId } = myOrganizationAction;
const { loadTeammateRemainingUserBalanceInfos, loadTeammateLastUserBadges } = myMechanicAction;
const meta = { name: 'compareInfo' };

export const teammatesNamed = (Query = '') => ({ Expand: 'GRP,TIT', Query: Query || undefined });

const loadTeammate = onSet(setActiveUserUId, (UserUId) =>
  UserUId
    ? [
        loadTeammateUser.trigger({ UserUId, Expand: 'GRP,TIT' }, meta),
        loadTeammateRemainingUserBalanceInfos.trigger({ UserUId }, meta),
        loadTeammateLastUserBadges.trigger({ UserUId }, meta),
      ]
    : // The list opens again with an empty search field.
      loadTeamMates.triggerWithName('currentInfo', teammatesNamed()),
);

export const compareStore = createScreenStore(slices, [loadTeammate]);
