import { StyleSheet, View } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import type { ActionRecord } from '#/data/core';
import { createScreenStore, on, reducer } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission, MissionGroup } from '#/data/records';
import { analytics } from '#/platform/analytics';
import { useScreenSize } from '#/platform/screen';
import { followsMissions } from './followsMissions';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { tenant, useTheme } from '#/ui-kit/theme';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { systemConst } from '#/shell/systemConst';
import { isManager, managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ViewedKind } from '#/shell/manager/viewedParty';
import { missionSlices, missionEpics } from './missionEpics';
import { ManagedMissions } from './ManagedMissions';
import { TenantMissionMenus } from './MissionMenus';
import { highestFirst } from '#/ui-kit/values/highestFirst';
import { useIsShortScreen } from '#/ui-kit/useIsShortScreen';

const { loadUserMissionGroups, setActiveMissionGroupId, setActiveMissionStatuses } = myMechanicAction;

const slices = {
  currentInfo: {
    ...missionSlices,
    // Sort in the store: the group that opens first must also be the first in the menu.
    missionGroups: reducer<MissionGroup[] | null>(
      null,
      on(
        (_groups, { payload }: ActionRecord<MissionGroup[]>) => (payload ? highestFirst(payload) : null),
        loadUserMissionGroups,
      ),
    ),
    userInfo: myCommonReducer.userInfo,
  },
};
const store = createScreenStore(slices, missionEpics({ expand: 'Party', separatesOwn: true }));

/** The missions tab: missions of one group and status, of the user or of the party that a manager views. */
export class Missions extends ManagerScreen<ScreenProps<'Missions'>> {
  override readonly store = store;
  private hasOpened = false;

  /** Resets both menus when the user comes from another tab, but not when they return from a mission. */
  override onEnter() {
    const { set } = this.store;
    const [first] = this.store.getState().currentInfo.missionGroups ?? [];
    set(setActiveMissionGroupId, first?.MissionGroupId ?? null);
    set(setActiveMissionStatuses, this.firstStatus());
  }

  override onFocus() {
    void this.store.sendRequest(myCommonAction.loadAuthInfo);
    // Joining a mission changes the counts.
    void this.store.sendRequest(loadUserMissionGroups, { templateType: 'COM', expand: 'StatusCount' });
  }

  override managerTitle(chosen: ViewedKind) {
    return t(chosen ? 'user_missions' : 'bottom_tabs_missions');
  }

  private firstStatus() {
    // The roles may still be loading when the tab opens for the first time. The token contains them, too.
    const showsFollowed = this.hasOpened
      ? tenant.followsMissions && (systemConst.isAdminAccount || isManager.get())
      : followsMissions();
    this.hasOpened = true;
    return showsFollowed && !managerChoice.get().team ? 'VIEW' : 'CON';
  }

  override renderContent() {
    return <MissionsContent />;
  }
}

function MissionsContent() {
  const { Colors } = useTheme();
  const { width, height } = useScreenSize();
  const isShortScreen = useIsShortScreen();
  useLanguage();
  return (
    <View style={[styles.screen, { backgroundColor: Colors.DefaultBackground }]}>
      {!isShortScreen && <TenantMissionMenus />}
      <ManagedMissions
        header={isShortScreen && <TenantMissionMenus />}
        titles={{ title: t('missions_manager_view'), defaultTitle: t('missions_my') }}
        enableRefresh
        emptyContainerStyle={{ height: height / 2 }}
        emptyStateProps={{
          title: '',
          description: t('missions_empty_state_status'),
          containerStyle: { flex: 0, width, minHeight: 150 },
          svg: <EmptyPicture name="missions" />,
        }}
        onMissionSelected={openMission}
      />
    </View>
  );
}

function openMission(mission: Mission) {
  analytics.event('showMission', { missionId: mission.MissionId });
  navigate('MissionDetail', { missionInfo: mission });
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
