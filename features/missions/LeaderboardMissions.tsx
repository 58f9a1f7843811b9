import { StyleSheet, View } from 'react-native';
import { createScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Mission } from '#/data/records';
import { navigate } from '#/ui-kit/navigation';
import { useTheme } from '#/ui-kit/theme';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import { missionSlices, missionEpics } from './missionEpics';
import { ManagedMissions } from './ManagedMissions';
import { MissionMenus } from './MissionMenus';

const store = createScreenStore({ currentInfo: missionSlices }, missionEpics({}));

/** The same missions as on the missions tab, but each opens with its leaderboard. */
export class LeaderboardMissions extends ManagerScreen<ScreenProps<'LeaderboardMissions'>> {
  override readonly store = store;
  /** Opens on the first group, not on the one chosen last time. */
  protected override readonly startsEmpty = true;

  override onOpen() {
    const { loadUserMissionGroups, setActiveMissionStatuses } = myMechanicAction;
    void this.store.sendRequest(loadUserMissionGroups, { templateType: 'COM', expand: 'StatusCount' });
    this.store.set(setActiveMissionStatuses, 'CON');
  }

  override managerTitle() {
    return 'Sahanın Yıldızları';
  }

  override renderContent() {
    return <LeaderboardMissionsContent />;
  }
}

function LeaderboardMissionsContent() {
  const { Colors } = useTheme();
  return (
    <View style={[styles.screen, { backgroundColor: Colors.DefaultBackground }]}>
      <MissionMenus />
      <ManagedMissions
        titles={{ title: 'Görevleri', defaultTitle: 'Görevlerim' }}
        emptyStateProps={{ title: 'Bu statüde görev bulunmamaktadır.', description: '' }}
        onMissionSelected={openMission}
      />
    </View>
  );
}

function openMission(mission: Mission) {
  navigate('LeaderboardMissionDetail', { missionInfo: mission });
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
