import { StyleSheet, View } from 'react-native';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import type { GoalPopupType } from './openLevels';
import { t } from '#/ui-kit/texts';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { ManagerButton } from '#/shell/manager/ManagerButton';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ViewedKind } from '#/shell/manager/viewedParty';
import { AllBusinessGoals } from './AllBusinessGoals';
import { businessGoalsStore } from './businessGoalsStore';

type Props = ScreenProps<'BusinessGoals'> & { popupType?: GoalPopupType };

/** The user's individual goals. Managers also see those of their teams and members. */
export class BusinessGoals extends ManagerScreen<Props> {
  readonly store = businessGoalsStore;

  onOpen(): void {
    const { sendRequest, getState, set } = this.store;
    const [first] = getState().currentInfo.missionGroups ?? [];
    set(myMechanicAction.setActiveMissionGroupId, first?.MissionGroupId ?? null);
    void sendRequest(myMechanicAction.loadUserMissionGroups, { templateType: 'IND', expand: 'StatusCount' });
    set(myMechanicAction.setActiveMissionStatuses, 'CON,CAL,APV,ADM');
    void sendRequest(myCommonAction.loadAuthInfo);
  }

  managerTitle(chosen: ViewedKind): string {
    if (!chosen) return t('bottom_tabs_achievements');
    return t(chosen === 'member' ? 'user_archivements' : 'team_archivements');
  }

  renderContent() {
    return (
      <View style={styles.screen}>
        <AllBusinessGoals popupType={this.props.popupType} />
        <ManagerButton title="Başarıları" defaultTitle={t('bottom_tabs_achievements')} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
