import { Platform } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { myCommunicationAction, myCommunicationReducer } from '#/data/communication';
import {
  type ActionMeta,
  type ActionRecord,
  createScreenStore,
  hasRoleClaim,
  on,
  onSet,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { User, UserRole } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { deviceInfo } from '#/platform/deviceInfo';
import { updates } from '#/platform/updates';
import { currentRoot } from '../routes/currentRoot';
import { systemAction } from '../systemActions';
import { systemConst } from '../systemConst';
import { isManager, managerChoice } from '../manager/managerChoice';
import { menuItems } from './menuItems';
import { unreadFeedbackEpic } from './unreadFeedback';

const isTabbed = currentRoot === 'T';
const name = 'currentInfo';

/** Ignores the details of a user whom the drawer no longer shows. */
const addDetails = (user: User | null, { payload }: ActionRecord<User | null>): User | null =>
  payload && payload.PartyUId === user?.PartyUId ? payload : user;

const { setActiveUser, setActiveUserUId, loadUser, loadCurrentUser } = myOrganizationAction;
const { loadRemainingUserBalanceInfos, loadCurrentRemainingUserBalanceInfos } = myMechanicAction;

const slices = {
  currentInfo: {
    authInfo: myCommonReducer.userInfo,
    roles: reducer<UserRole[] | null>(null, myOrganizationAction.loadCurrentUserRoles),
    /** The user in the header: the signed-in user, or the member that a manager views. */
    user: reducer<User | null>(null, setActiveUser, on(addDetails, loadUser)),
    /** The signed-in user. */
    currentUser: myOrganizationReducer.user,
    segmentMission: myMechanicReducer.paramMission,
    params: myCommonReducer.params,
    menuItems,
    remainingScores: myMechanicReducer.remainingUserBalanceInfos,
    feedbacks: myCommunicationReducer.allTopics,
  },
};

export type DrawerState = StateOf<typeof slices>;
type DrawerEpicApi = EpicApi<DrawerState>;

const ticketQuery = { Statuses: 'ANS,PUB,CMP,CNL', Expand: 'FirstPost', TopicUType: 'TKT', PageSize: 0 };
/** Tells whether the user's feedback has been answered. */
const loadTickets = () => myCommunicationAction.loadTopics.trigger(ticketQuery, { name });

const loadSignedInUser = ({ name }: ActionMeta) => [
  loadCurrentUser.trigger({ Expand: 'GRP,TIT' }, { name }),
  loadTickets(),
];

const showSignedInUser = onSuccess(loadCurrentUser, (signedInUser, { meta, state }: DrawerEpicApi) => {
  systemConst.imageChangedDrawer = false;
  const { user } = state.currentInfo;
  // Keep showing a member of the team. When the manager returns to themselves, the drawer uses the new record.
  return user && user.PartyUId !== signedInUser?.PartyUId ? null : setActiveUser.trigger(signedInUser, meta);
});

/** Shows the chosen user at once, with what is already known, and loads the rest. */
const showViewedUser = onSet(setActiveUserUId, (uid, { meta, state }: DrawerEpicApi) => {
  const { user, currentUser } = state.currentInfo;
  const { member } = managerChoice.get();
  const reloads = systemConst.imageChangedDrawer ? loadSignedInUser(meta) : [];
  if (!uid || !member || uid === currentUser?.PartyUId) {
    // The signed-in user is still loading.
    if (!user && !currentUser) return reloads;
    return [
      ...reloads,
      setActiveUser.trigger(currentUser, meta),
      loadCurrentRemainingUserBalanceInfos.triggerWithName(name),
    ];
  }
  if (uid === user?.PartyUId) return reloads;
  return [
    setActiveUser.trigger(member, meta),
    loadUser.trigger({ UserUId: uid, Expand: 'GRP,TIT' }, meta),
    loadRemainingUserBalanceInfos.triggerWithName(name, { UserUId: uid }),
  ];
});

const reportApp = onSuccess(myCommonAction.loadAuthInfo, (info) => {
  if (info) analytics.setUserProperty('AppId', String(info.App?.AppId ?? ''));
});

/** A role only counts in apps of the product line that it was granted for. */
function hasRole(roles: readonly UserRole[], code: string, softwareCode: string | undefined | null): boolean {
  const count = roles.filter(
    ({ RoleCode, SoftwareCode }) => RoleCode === code && (softwareCode == null || SoftwareCode === softwareCode),
  ).length;
  return isTabbed ? count >= 1 : count === 1;
}

const roleRequests = [myCommonAction.loadAuthInfo, myOrganizationAction.loadCurrentUserRoles];

const updateRoles = onSuccess(roleRequests, (_response, { state }: DrawerEpicApi) => {
  const { roles, authInfo } = state.currentInfo;
  if (!roles || !authInfo) return;
  systemConst.isAdminAccount = hasRole(roles, 'AAD', authInfo.App?.SoftwareCode);
  isManager.set(hasRole(roles, 'MNG', authInfo.App?.SoftwareCode));
  // In another app, the same user may not be a manager, and would have no switch to leave team mode.
  if (!isManager.get() && !hasRoleClaim('MNG')) managerChoice.set({ isManagerMode: false });
});

const reportUser = onSuccess(loadCurrentUser, (user) => {
  if (!user) return;
  const properties = {
    TenantId: String(user.TenantId ?? ''),
    UserCode: user.Code ?? '',
    Gender: user.Gender ? (user.Gender === 'E' ? 'male' : 'female') : '',
    Language: user.DefaultLangCode ?? '',
    Platform: Platform.OS,
    OSVersion: String(Platform.Version ?? ''),
  };
  analytics.setUserId(user.Code ?? '');
  for (const [property, value] of Object.entries(properties)) analytics.setUserProperty(property, value);
  void reportBuild();
});

async function reportBuild() {
  if (!isTabbed) analytics.setUserProperty('Package', await deviceInfo.bundleId());
  const version = await updates.runningVersion();
  if (version) analytics.setUserProperty('AppVersion', version);
}

export const drawerStore = createScreenStore(slices, [
  showSignedInUser,
  showViewedUser,
  reportApp,
  updateRoles,
  reportUser,
  unreadFeedbackEpic,
]);

/** Loads the user's roles, which other screens need, too. */
export function loadRoles(): void {
  void drawerStore.sendRequest(myCommonAction.loadAuthInfo);
  void drawerStore.sendRequest(myOrganizationAction.loadCurrentUserRoles);
  // The user's teams differ between apps.
  setManagerMode(managerChoice.get().isManagerMode);
}

/** Loads everything that the drawer shows. */
export function loadDrawer(): void {
  drawerStore.set(systemAction.setMenuItems, 1);
  reloadUserInfo();
  drawerStore.dispatch(loadCurrentRemainingUserBalanceInfos.triggerWithName(name));
  if (isTabbed) void drawerStore.sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'DrawerList' });
}

export function loadLevel(): void {
  if (isTabbed) void drawerStore.sendRequest(myMechanicAction.loadMissionParam, 'SegmentMission');
}

/** Retries failed requests, and looks for replies to the user's feedback. */
export function refreshDrawer(): void {
  drawerStore.retry(name);
  drawerStore.dispatch(loadTickets());
}

/** Shows the member that a manager has chosen, or else the signed-in user. */
export function showChosenUser(): void {
  drawerStore.set(setActiveUserUId, managerChoice.get().member?.PartyUId ?? null);
}

export function setManagerMode(isActive: boolean): void {
  managerChoice.set({ isManagerMode: isActive });
  showChosenUser();
}

export function reloadUserInfo(): void {
  for (const record of loadSignedInUser({ name })) drawerStore.dispatch(record);
}
