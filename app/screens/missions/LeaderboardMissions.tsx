/*
 * Shows a list of missions with menus for group and status, and opens the ranking of the one that
 * is pressed. Mounting asks for the groups and sets the status; missionSteps supplies the store's
 * steps, and the menus, the list and the manager button are all bound to the same slice. The
 * manager's side comes from ManagerScreen, whose status check runs on each focus.
 */
import { StyleSheet, View } from 'react-native';
import { createScreenStore } from '../../../data/core';
import { myMechanicAction, myMechanicConst } from '../../../data/mechanic';
import { myOrganizationConst } from '../../../data/organization';
import type { Mission } from '../../../data/records';
import { createMissionGroupList } from '../../../ui-kit/missions/list/MissionGroupDropDown';
import { createMissionStatusList } from '../../../ui-kit/missions/list/MissionStatusList';
import { createCurrentUserMissionList } from '../../../ui-kit/missions/list/UserMissionList';
import { navigate } from '../../../ui-kit/navigation';
import { useTheme } from '../../../ui-kit/theme';
import type { ScreenProps } from '../../routes/params';
import { createManagerButton } from '../../ui/components/manager/ManagerButton';
import { ManagerScreen } from '../../ui/components/manager/ManagerScreen';
import { missionSlices, missionSteps } from '../../ui/missions/missionSteps';

/**
 * Created once when the module loads, so its state outlives a single mounting of the screen.
 */
const store = createScreenStore({ currentInfo: missionSlices }, missionSteps({}));

/** The same missions as on the missions tab, each of which opens with its ranking. */
export class LeaderboardMissions extends ManagerScreen<ScreenProps<'LeaderboardMissions'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    const { loadUserMissionGroups, setActiveMissionStatuses } = myMechanicAction;
    // Asks for groups of the template type 'COM', the same type that the list below is given; the
    // two have to agree for the groups to fit the missions shown.
    store.dispatch(
      loadUserMissionGroups.triggerWithName('currentInfo', { templateType: 'COM', expand: 'StatusCount' }),
    );
    // Sets the status to 'CON' at every mounting, so a status chosen on an earlier visit, which
    // the store may still hold, does not carry over.
    store.dispatch(setActiveMissionStatuses.triggerWithName('currentInfo', 'CON'));
  }

  override onFocus() {
    this.checkManagerStatus();
  }

  override managerTitle() {
    return 'Sahanın Yıldızları';
  }

  override renderContent() {
    return <LeaderboardMissionsContent />;
  }
}

/**
 * These components are made outside the render function. Made inside it, they would be new types
 * at each render, and React would unmount them and lose their state.
 */
const GroupMenu = createMissionGroupList('currentInfo');
const StatusMenu = createMissionStatusList('currentInfo');
const MissionList = createCurrentUserMissionList('currentInfo', [
  myMechanicConst.LoadUserMissionsGroups,
  myMechanicConst.LoadCurrentUserMissions,
  myMechanicConst.LoadCurrentUserViewMissions,
  myMechanicConst.LoadCurrentManagerUserMissions,
  myMechanicConst.LoadUserMissions,
  myOrganizationConst.LoadTeamMembers,
]);
const ManagerButton = createManagerButton('currentInfo');

function LeaderboardMissionsContent() {
  const { Colors } = useTheme();
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultBackground }]}>
      <GroupMenu />
      <StatusMenu />
      <MissionList
        templateType="COM"
        hideStatus
        emptyStateProps={{ title: 'Bu statüde görev bulunmamaktadır.', description: '' }}
        onMissionSelected={openMission}
      />
      <ManagerButton title="Görevleri" defaultTitle="Görevlerim" />
    </View>
  );
}

/**
 * Hands over the whole mission, not just its id, so the detail screen has it at once.
 */
function openMission(mission: Mission) {
  navigate('LeaderboardMissionDetail', { missionInfo: mission });
}

const styles = StyleSheet.create({ page: { flex: 1 } });
