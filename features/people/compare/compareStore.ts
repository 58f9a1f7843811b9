import { clearingRecords, createScreenStore, onSet, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';

const figures = {
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
  userRewards: myMechanicReducer.lastUserBadges,
};

const slices = {
  /** The person who is signed in, and those with whom they can compare themselves. */
  currentInfo: {
    ...figures,
    user: myOrganizationReducer.user,
    teammates: myOrganizationReducer.teamMatesUser,
    activeTeammateUserUId: myOrganizationReducer.activeUserUId,
  },
  /** Whom they have chosen. */
  compareInfo: { ...figures, user: myOrganizationReducer.activeUser },
};
export type CompareState = StateOf<typeof slices>;

const { loadTeammateUser, setActiveUserUId } = myOrganizationAction;
const { loadTeammateRemainingUserBalanceInfos, loadTeammateLastUserBadges } = myMechanicAction;
const requests = [loadTeammateUser, loadTeammateRemainingUserBalanceInfos, loadTeammateLastUserBadges];
const meta = { name: 'compareInfo' };

const loadTeammate = onSet(setActiveUserUId, (UserUId) => [
  // The last colleague's figures must not stand under the name of the next.
  ...clearingRecords(requests, meta.name),
  ...(UserUId
    ? [
        loadTeammateUser.trigger({ UserUId, Expand: 'GRP' }, meta),
        loadTeammateRemainingUserBalanceInfos.trigger({ UserUId }, meta),
        loadTeammateLastUserBadges.trigger({ UserUId }, meta),
      ]
    : []),
]);

export const compareStore = createScreenStore(slices, [loadTeammate]);
