// Constants, types and epics whose names don't follow from the action's. Keep them, typos included.

export const irregularNames = {
  constants: {
    loadUserTeamLastNewsFeeds: 'LoadUserTeamNewsFeeds',
    loadCurrentUserLastNewsFeeds: 'LoadCurrentUserNewsFeeds',
    loadTopics: 'Topics',
    loadDocuments: 'loadDocuments',
    loadChallengeTopics: 'loadChallengeTopics',
  },
  types: {
    LoadUserManagerMottos: 'MYCOMMUNICATION/USERMANAGERMOTTOS',
    LoadCurrentUserNewAnnouncements: 'MYCOMMUNICATION/CURRENTUSERANNOUNCEMENTS',
    LoadCurrentUserNewNotifications: 'MYCOMMUNICATION/CURRENTUSERNOTIFICATION',
    LoadCurrentUserNofitications: 'MYCOMMUNICATION/CURRENTUSERLASTNOTIFICATION',
    LoadCurrentUserMottos: 'MYCOMMUNICATION/LOADCURRENTUSERLASTMOTTOS',
    LoadCurrentUserAnnouncements: 'MYCOMMUNNICATION/LOADCURRENTUSERLASTANNOUNCEMENTS',
    LoadCurrentUserNewsFeeds: 'MYCOMMUNICATION/LOADCURRENTUSERLASTNEWSFEEDS',
    LoadUserTeamNewsFeeds: 'MYCOMMUNICATION/LOADUSERTEAMLASTNEWSFEEDS',
    LoadCurrentUserTips: 'MYCOMMUNICATION/LOADCURRENTUSERLASTTIPS',
    LoadFavoriteTopic: 'MYCOMMUNICATION/LOADFAVORITETOPICS',
    SetActiveIndex: 'MYCOMMUNICATION/ACTIVEINDEX',
    LoadTopicsChallengeLeaderboard: 'MYCOMMON/LOADTOPICSCHALLENGELEADERBOARD',
  },
  epicNames: {
    loadCurrentUserNofitications: 'loadCurrentUserNotifications',
    loadCurrentUserTips: 'loadCurrentUserLastTips',
    loadCurrentUserMottos: 'loadCurrentUserLastMottos',
  },
} as const;
