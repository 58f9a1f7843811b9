import { ScrollView, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { createScreenStore, NativeLoader, type StateOf } from '#/data/core';
import { myFormAction } from '#/data/form';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { t, useLanguage } from '#/ui-kit/texts';
import { tenant, useTenant } from '#/ui-kit/theme';
import { createRemainingScores } from '#/ui-kit/values/ScoreList';
import { createLevel } from '../levels/Level';
import { createCurrentUserInfo } from '../person/UserInfo';
import { createCurrentUserLastBadges, createCurrentUserLastGoods } from '../strips/LastRewards';
import { ProfileBox } from '../strips/ProfileBox';
import { createCurrentUserScoreTooltip } from '../strips/ScoreTooltip';
import { createDuelButton } from './DuelButton';

const slices = {
  currentInfo: {
    /** The colleague. */
    user: myOrganizationReducer.activeUser,
    /** The signed-in user. */
    currentUser: myOrganizationReducer.user,
    userRewards: myMechanicReducer.lastUserBadges,
    userGoods: myMechanicReducer.lastUserGoods,
    remainingScores: myMechanicReducer.remainingUserBalanceInfos,
    earnedScores: myMechanicReducer.earnedUserBalanceInfos,
    segmentMission: myMechanicReducer.paramMission,
    formDefinitions: myMechanicReducer.formDefinitions,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** A colleague's profile. */
export class UserProfile extends NativeLoader<ScreenProps<'UserProfile'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    if (tenant.hidesDuelInvitation) return;
    void this.store.sendRequest(myMechanicAction.loadFormDefinitionDuels, { Status: 'POL', Expand: 'FormQuestions' });
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser, { Expand: 'GRP' });
    const headerRight = () => (
      <Provider store={this.store}>
        <InviteToDuel />
      </Provider>
    );
    this.props.navigation.setOptions({ headerRight });
  }

  override onFocus() {
    const { userUId: UserUId } = this.props.route.params ?? {};
    if (!UserUId) return;
    const { sendRequest } = this.store;
    const m = myMechanicAction;
    void sendRequest(myOrganizationAction.loadUser, { UserUId, Expand: 'GRP,TIT' });
    void sendRequest(m.loadTeammateLastUserBadges, { UserUId });
    void sendRequest(m.loadTeammateRemainingUserBalanceInfos, { UserUId });
    if (tenant.hasSegmentLevels) {
      void sendRequest(m.loadUserMissionParam, { referenceKey: 'SegmentMission', userUId: UserUId });
    }
    if (tenant.explainsEarnedScores) void sendRequest(m.loadEarnedUserBalanceInfos, { UserUId });
    if (!tenant.hidesGoodsInProfile) void sendRequest(m.loadUserGoodsLast, { PageNumber: 1, PageSize: 6, UserUId });
  }

  override renderContent() {
    return <ProfileContent />;
  }
}

const name = 'currentInfo';
const InviteToDuel = createDuelButton<State>(name, [myFormAction.requestDuel]);
const Person = createCurrentUserInfo<State>(name);
const Balances = createRemainingScores<State>(name);
const EarnedScores = createCurrentUserScoreTooltip<State>(name);
const SegmentLevel = createLevel<State>(name);
const LastBadges = createCurrentUserLastBadges<State>(name);
const LastGoods = createCurrentUserLastGoods<State>(name);

function ProfileContent() {
  useLanguage();
  const { explainsEarnedScores, hasSegmentLevels, hidesGoodsInProfile } = useTenant();
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Person />
      <ProfileBox>
        <Balances showScoreName showDivider scoreStyle={styles.centered} />
        {explainsEarnedScores && <EarnedScores />}
      </ProfileBox>
      {hasSegmentLevels && <SegmentLevel onProfile />}
      <LastBadges isOtherUser title={t('badges')} />
      {!hidesGoodsInProfile && <LastGoods isOtherUser />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 20, paddingBottom: 40 },
  centered: { justifyContent: 'center' },
});
