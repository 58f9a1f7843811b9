import { myCommonReducer } from '#/data/common';
import { myCommunicationReducer } from '#/data/communication';
import { type ActionRecord, createSimpleAction, on, reducer, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Id, User } from '#/data/records';
import { managerSlices, setViewedParty } from '#/shell/manager/viewedParty';
import { consentRefused } from './consents/consentRefused';
import { announcementOwner } from './messages/announcementOwner';
import { newAnnouncements } from './messages/newAnnouncements';

/** Ignores a late response about a user whom the screen no longer shows. */
const addDetails = (user: User | null, { payload }: ActionRecord<User | null>) =>
  payload && payload.PartyUId === user?.PartyUId ? payload : user;

export const setRankedProgress = createSimpleAction<string>('HOME/SETRANKEDPROGRESS');

export const homeSlices = {
  currentInfo: {
    ...managerSlices,
    authInfo: myCommonReducer.userInfo,
    consentRefused,
    currentUser: myOrganizationReducer.user,
    /** The viewed party, or else the signed-in user. */
    user: reducer<User | null>(null, myOrganizationAction.setActiveUser, on(addDetails, myOrganizationAction.loadUser)),
    params: myCommonReducer.params,

    /** The active tab of the toolbar: 0 for mottos, 1 for announcements, 2 for shorts. */
    activeIndex: myCommunicationReducer.activeIndex,
    mottos: myCommunicationReducer.allMottos,
    announcementOwner,
    newAnnouncements,
    announcements: myCommunicationReducer.allAnnouncements,
    newsFeeds: myCommunicationReducer.newsFeeds,
    newsFeedsPageInfo: myCommunicationReducer.newsFeedUserPageInfo,

    paramMission: myMechanicReducer.paramMission,
    paramMissions: myMechanicReducer.paramMissions,
    paramLeaderboard: myMechanicReducer.missionLeaderboards,
    missionDetail: myMechanicReducer.userMissionDetail,
    // Another party needs another ranking, also of the same level.
    activeMissionId: reducer<Id | null>(
      null,
      myMechanicAction.setActiveMissionId,
      on<Id | null>(() => null, setViewedParty),
    ),
    activeMissionNodeId: myMechanicReducer.activeMissionNodeId,
    /** The progress in all levels when the ranking was requested. */
    rankedProgress: reducer<string | null>(null, setRankedProgress),
    activeMissionPartitionId: myMechanicReducer.activeMissionPartitionId,
    evaluations: myMechanicReducer.userEvaluations,
    evaluationDashboard: myMechanicReducer.evaluationDashboard,
    evaluationHistory: myMechanicReducer.evaluationHistory,
    paramActivities: myMechanicReducer.activityGroupsByParam,
    activeActivityPeriod: myCommonReducer.activeActivityPeriodCode,
    userRewards: myMechanicReducer.lastUserBadges,
  },
};
export type HomeState = StateOf<typeof homeSlices>;
