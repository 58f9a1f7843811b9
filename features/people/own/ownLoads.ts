import { myCommonAction } from '#/data/common';
import type { ActionRecord } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { currentRoot } from '#/shell/routes/currentRoot';
import { tenant } from '#/ui-kit/theme';

const name = 'currentInfo';
const lastOnes = { PageNumber: 1, PageSize: 6 };
const singleChoice = 'SCHO';

/** What the page shows of whoever is signed in. While they look at a member, the tabbed shell shows nothing of theirs. */
export function ownLoads(hasMember: boolean): ActionRecord[] {
  const me = myOrganizationAction.loadCurrentUser.triggerWithName(name, { Expand: 'GRP' });
  const isTabbed = currentRoot === 'T';
  if (hasMember && isTabbed) return [me];

  const m = myMechanicAction;
  const { loadCurrentUserApps, loadAuthInfo } = myCommonAction;
  const needsRemaining = !isTabbed || tenant.explainsEarnedScores;
  const showsApps = isTabbed ? !tenant.hidesAppSelection : tenant.switchesApps;
  const needsEarned = isTabbed || tenant.hasQuizStatistics;
  return [
    me,
    ...(needsRemaining ? [m.loadCurrentRemainingUserBalanceInfos.triggerWithName(name)] : []),
    ...(needsEarned ? [m.loadCurrentEarnedUserBalanceInfos.triggerWithName(name)] : []),
    m.loadCurrentLastUserBadges.triggerWithName(name, lastOnes),
    ...(tenant.hidesGoodsInProfile ? [] : [m.loadCurrentUserGoodsLast.triggerWithName(name, lastOnes)]),
    ...(showsApps ? [loadCurrentUserApps.triggerWithName(name), loadAuthInfo.triggerWithName(name)] : []),
    ...(isTabbed ? tabbedLoads() : electronicsLoads()),
  ];
}

function tabbedLoads(): ActionRecord[] {
  const { loadMissionParam, LoadCurrentUserFundrixCard } = myMechanicAction;
  return [
    ...(tenant.hasSegmentLevels ? [loadMissionParam.triggerWithName(name, 'SegmentMission')] : []),
    ...(tenant.hasPaymentCard ? [LoadCurrentUserFundrixCard.triggerWithName(name)] : []),
  ];
}

function electronicsLoads(): ActionRecord[] {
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
