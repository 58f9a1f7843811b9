import { myCommonAction } from '#/data/common';
import { myCommunicationAction } from '#/data/communication';
import { staleTimeMs } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { serverNow } from '#/platform/serverClock';
import { syncStore } from '#/platform/syncStore';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { loadCurrentUserParam, loadDuelStatus, loadMostValuableParties } from '#/shell/rootStore';
import { currentRoot } from '#/shell/routes/currentRoot';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { isImpersonating } from '#/shell/session/isImpersonating';
import { notificationsArrived } from '#/shell/shellEvents';
import { systemConst } from '#/shell/systemConst';
import { setActiveTour, showTooltip } from '#/shell/tour/startTour';
import { blockUnsupportedVersion } from '#/shell/blockUnsupportedVersion';
import { tenant } from '#/ui-kit/theme/tenant';
import { afterLoading } from './afterLoading';
import { HomeContent } from './HomeContent';
import { homeStore } from './homeStore';

const { loadCurrentUser } = myOrganizationAction;
const { loadCurrentUserLastNewsFeeds, loadCurrentUserNewAnnouncements, loadCurrentUserNewNotifications } =
  myCommunicationAction;

const userDetails = { Expand: currentRoot === 'V' ? 'GRP,FieldValues' : 'FieldValues' };

/**
 * The home screen of all three roots. `blocks.ts` and the tenant's options decide what it shows. The epics of its store
 * load the data of the viewed party on every focus.
 */
export class Home extends ManagerScreen<ScreenProps<'Index'>> {
  override readonly store = homeStore;
  /** When the screen last checked for news. */
  private lastNewsCheck = serverNow();

  override componentDidMount(): void {
    super.componentDidMount();
    // The mission carousel opens at its first page again, so load that page's leaderboard instead of the last one.
    this.store.set(myMechanicAction.setActiveMissionNodeId, null);
    this.cleanups.push(notificationsArrived.listen(this.loadNotifications));
    blockUnsupportedVersion(this.props.route.params?.versionCode);
    if (currentRoot === 'T') showTourOrBest();
  }

  override onOpen(): void {
    const { sendRequest } = this.store;
    void sendRequest(myCommonAction.loadAuthInfo);
    void sendRequest(loadCurrentUser, userDetails);
    if (currentRoot === 'T') {
      void sendRequest(myCommonAction.loadCurrentUserParams, { ReferenceType: 'UIConfiguration' });
      loadCurrentUserParam('UIConfiguration');
    }
    if (tenant.hasHomeNews) void sendRequest(loadCurrentUserLastNewsFeeds, { owner: false });
    this.afterFirstLoad(() => {
      if (tenant.homeTiles === 'campaigns') void sendRequest(myMechanicAction.loadCurrentUserFormGroups, 'SRVY');
      if (currentRoot !== 'V') this.loadNotifications();
    });
  }

  /** Waits until the visible data has loaded, because phones only run a few requests at a time. */
  private afterFirstLoad(run: () => void): void {
    afterLoading(() => this.isMount && run());
  }

  private loadNotifications = (): void => {
    if (!isImpersonating()) void this.store.sendRequest(loadCurrentUserNewNotifications);
  };

  override onFocus(): void {
    // Without `FieldValues`, the app would ask for all consents again.
    if (systemConst.imageChanged) void this.store.sendRequest(loadCurrentUser, { Expand: 'GRP,FieldValues' });
    const isStale = serverNow() - this.lastNewsCheck >= staleTimeMs;
    if (isStale) {
      this.lastNewsCheck = serverNow();
      if (currentRoot === 'T') showMonthsBest();
    }
    this.afterFirstLoad(() => {
      loadDuelStatus();
      if (currentRoot === 'V' || isStale) this.loadNotifications();
      if (!isImpersonating()) void this.store.sendRequest(loadCurrentUserNewAnnouncements);
    });
  }

  override renderContent() {
    return <HomeContent navigation={this.props.navigation} />;
  }
}

/** Shows the tour on the first visit, and later the best of the month. */
function showTourOrBest(): void {
  setActiveTour();
  if (!showMonthsBest()) showTooltip(null, true);
}

function showMonthsBest(): boolean {
  const isTourSeen = syncStore.getString(systemConst.IsShowTooltip) === 'true';
  if (isTourSeen && tenant.ranksMonthsBest) loadMostValuableParties();
  return isTourSeen && tenant.ranksMonthsBest;
}
