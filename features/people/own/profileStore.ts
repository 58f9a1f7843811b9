import { myCommonReducer } from '#/data/common';
import { createScreenStore, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import { movementEpics } from '#/features/transactions/movements';
import { periodSlices } from '#/features/transactions/periods';
import { managerSlices, onViewedParty } from '#/shell/manager/viewedParty';
import { ownProfileQueries } from './ownProfileQueries';

const figures = {
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
  earnedScores: myMechanicReducer.earnedUserBalanceInfos,
  userRewards: myMechanicReducer.lastUserBadges,
  userGoods: myMechanicReducer.lastUserGoods,
};

const slices = {
  /** The signed-in user. */
  currentInfo: {
    ...managerSlices,
    ...figures,
    user: myOrganizationReducer.user,
    app: myCommonReducer.app,
    userApps: myCommonReducer.userApps,
    segmentMission: myMechanicReducer.paramMission,
    currentUserFundrixCard: myMechanicReducer.currentUserFundrixCard,
    rewardLevel: myMechanicReducer.userRewardLevel,
    userDuelStat: myMechanicReducer.userDuelStatSum,
    userAnswerCount: myMechanicReducer.answerCount,
    userCorrectRatio: myMechanicReducer.correctionRatio,
    userDailyFormStat: myMechanicReducer.userDailyQuizStatSum,
    ...periodSlices,
    userScoreTransactions: myMechanicReducer.userScoreTransactions,
  },
  /** The member that a manager views. A slice of its own keeps the two users' values from ever getting mixed up. */
  memberInfo: {
    ...figures,
    user: myOrganizationReducer.activeUser,
  },
};
export type ProfileState = StateOf<typeof slices>;

const { loadCurrentUser, loadUser } = myOrganizationAction;
const { loadLastUserBadges, loadUserGoodsLast, loadEarnedUserBalanceInfos, loadRemainingUserBalanceInfos } =
  myMechanicAction;

function memberQueries(UserUId: string) {
  const meta = { name: 'memberInfo' };
  return [
    loadUser.trigger({ UserUId, Expand: 'GRP,TIT' }, meta),
    loadLastUserBadges.trigger({ UserUId, PageSize: 6 }, meta),
    loadUserGoodsLast.trigger({ UserUId, PageSize: 6 }, meta),
    loadEarnedUserBalanceInfos.trigger({ UserUId }, meta),
    loadRemainingUserBalanceInfos.trigger({ UserUId }, meta),
  ];
}

const loadViewedParty = onViewedParty(({ userUId, teamUId }) => {
  const me = loadCurrentUser.triggerWithName('currentInfo', { Expand: 'GRP,TIT' });
  return [me, ...(userUId ? memberQueries(userUId) : teamUId ? [] : ownProfileQueries())];
});

export const profileStore = createScreenStore(slices, [loadViewedParty, ...movementEpics(6)]);
