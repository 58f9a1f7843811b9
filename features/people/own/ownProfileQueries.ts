import { myCommonAction } from '#/data/common';
import type { ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { currentRoot } from '#/shell/routes/currentRoot';
import { tenant } from '#/ui-kit/theme';

const name = 'currentInfo';
const latestSix = { PageNumber: 1, PageSize: 6 };
const singleChoice = 'SCHO';

/** Returns the queries for the user's own profile. */
export function ownProfileQueries(): ActionRecord[] {
  const isTabbed = currentRoot === 'T';
  const m = myMechanicAction;
  const { loadCurrentUserApps, loadAuthInfo } = myCommonAction;
  const needsRemaining = !isTabbed || tenant.explainsEarnedScores;
  const showsApps = isTabbed ? !tenant.hidesAppSelection : tenant.switchesApps;
  const needsEarned = isTabbed || tenant.hasQuizStatistics;
  return [
    ...(needsRemaining ? [m.loadCurrentRemainingUserBalanceInfos.triggerWithName(name)] : []),
    ...(needsEarned ? [m.loadCurrentEarnedUserBalanceInfos.triggerWithName(name)] : []),
    m.loadCurrentLastUserBadges.triggerWithName(name, latestSix),
    ...(tenant.hidesGoodsInProfile ? [] : [m.loadCurrentUserGoodsLast.triggerWithName(name, latestSix)]),
    ...(showsApps ? [loadCurrentUserApps.triggerWithName(name), loadAuthInfo.triggerWithName(name)] : []),
    ...(isTabbed ? tabbedQueries() : untabbedQueries()),
  ];
}

function tabbedQueries(): ActionRecord[] {
  const { loadMissionParam, LoadCurrentUserFundrixCard } = myMechanicAction;
  return [
    ...(tenant.hasSegmentLevels ? [loadMissionParam.triggerWithName(name, 'SegmentMission')] : []),
    ...(tenant.hasPaymentCard ? [LoadCurrentUserFundrixCard.triggerWithName(name)] : []),
  ];
}

function untabbedQueries(): ActionRecord[] {
  const m = myMechanicAction;
  return [
    ...(tenant.showsLevels ? [m.loadCurrentUserRewardLevelParam.triggerWithName(name, 'SegmentInfo')] : []),
    ...(tenant.hasQuizStatistics
      ? [
          m.loadCurrentUserDailyQuizStatSummaries.triggerWithName(name),
          m.loadCurrentUserCorrectionRatio.triggerWithName(name, singleChoice),
          m.loadUserAnswerSummaries.triggerWithName(name, singleChoice),
          m.loadCurrentUserDuelStatSummaries.triggerWithName(name),
        ]
      : []),
  ];
}
