import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, onDone, onUnknown, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import { movementSteps } from '#/features/transactions/movements';
import { periodSlices } from '#/features/transactions/periods';
import { reloadUserInfo } from '#/shell/drawer/drawerStore';
import { managerSlices, onShown } from '#/shell/manager/shown';
import { systemConst } from '#/shell/systemConst';
import { tell, tellUnknown } from '#/ui-kit/dialog';
import { cardSteps } from './card/cardSteps';
import { ownLoads } from './ownLoads';

const figures = {
  remainingScores: myMechanicReducer.remainingUserBalanceInfos,
  earnedScores: myMechanicReducer.earnedUserBalanceInfos,
  userRewards: myMechanicReducer.lastUserBadges,
  userGoods: myMechanicReducer.lastUserGoods,
};

const slices = {
  /** The person who is signed in. */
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
  /** The member whom a manager has chosen. Apart, so that neither's figures ever stand under the other's name. */
  memberInfo: {
    ...figures,
    user: myOrganizationReducer.activeUser,
  },
};
export type ProfileState = StateOf<typeof slices>;

const { loadCurrentUser, loadUser, changeCurrentUserImage } = myOrganizationAction;
const { loadLastUserBadges, loadUserGoodsLast, loadEarnedUserBalanceInfos, loadRemainingUserBalanceInfos } =
  myMechanicAction;
const { uploadImage } = myCommonAction;

function memberLoads(UserUId: string) {
  const meta = { name: 'memberInfo' };
  return [
    loadUser.trigger({ UserUId, Expand: 'GRP,TIT' }, meta),
    loadLastUserBadges.trigger({ UserUId, PageSize: 6 }, meta),
    loadUserGoodsLast.trigger({ UserUId, PageSize: 6 }, meta),
    loadEarnedUserBalanceInfos.trigger({ UserUId }, meta),
    loadRemainingUserBalanceInfos.trigger({ UserUId }, meta),
  ];
}

const loadShown = onShown(({ userUId, teamUId }) => {
  const me = loadCurrentUser.triggerWithName('currentInfo', { Expand: 'GRP,TIT' });
  return [me, ...(userUId ? memberLoads(userUId) : teamUId ? [] : ownLoads())];
});

const tellFailure = () => tell({ text: 'dialog_error_occurred_try_again' });

const takePicture = onDone(uploadImage, (id) =>
  // Without an id the old picture would be taken away.
  id ? changeCurrentUserImage.trigger(id) : tellFailure(),
);

function showPicture() {
  systemConst.imageChanged = true;
  systemConst.imageChangedDrawer = true;
  reloadUserInfo();
}

export const profileStore = createScreenStore(slices, [
  loadShown,
  takePicture,
  onDone(changeCurrentUserImage, showPicture),
  onUnknown(uploadImage, tellFailure),
  onUnknown(changeCurrentUserImage, () => {
    tellUnknown();
    showPicture();
  }),
  ...cardSteps,
  ...movementSteps(6),
]);
