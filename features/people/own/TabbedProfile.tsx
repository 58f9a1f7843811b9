import { ScrollView, StyleSheet } from 'react-native';
import { myCommonAction } from '#/data/common';
import { myMechanicAction } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import { ManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import { selfOnly, personScreen } from '#/shell/manager/viewedPartyFilters';
import { Text } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { tenant, useTenant } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { createLevel } from '../levels/Level';
import { ProfileBox } from '../strips/ProfileBox';
import { createFundrixCard } from './card/FundrixCard';
import { OwnProfileScreen } from './OwnProfileScreen';
import { PasswordMenu } from './PasswordMenu';
import { useIsViewingMember, useOpenGoods, useProfileParts } from './profileParts';
import type { ProfileState } from './profileStore';
import { BelowApps, createCurrentUserAppSelection } from './switchApps';
import { usePhotoSheet } from './usePhotoSheet';

/** The user's own profile in root T. */
export class TabbedProfile extends OwnProfileScreen {
  override onOpen() {
    super.onOpen();
    if (!tenant.hidesPasswordInProfile) this.props.navigation.setOptions({ headerRight: () => <PasswordMenu /> });
  }

  override renderContent() {
    return (
      <>
        <ProfileContent />
        <ManagerButton />
        <PageLoader />
      </>
    );
  }
}

const SegmentLevel = selfOnly(createLevel<ProfileState>('currentInfo'));
const PaymentCard = selfOnly(createFundrixCard<ProfileState>('currentInfo'));
const AppSelection = selfOnly(createCurrentUserAppSelection<ProfileState>('currentInfo'));
const PageLoader = createLoader<ProfileState>('currentInfo', [
  myCommonAction.uploadImage,
  myOrganizationAction.changeCurrentUserImage,
  myMechanicAction.saveFundrixUserCard,
]);

const ProfileContent = personScreen(function ProfileContent() {
  useLanguage();
  const { explainsEarnedScores, hasPaymentCard, hasSegmentLevels, hidesAppSelection, hidesGoodsInProfile } =
    useTenant();
  const { Person, RemainingScores, EarnedScores, ScoreTooltip, LastBadges, LastGoods } = useProfileParts();
  const hasMember = useIsViewingMember();
  const openGoods = useOpenGoods();
  const openPhotoSheet = usePhotoSheet();
  const Scores = explainsEarnedScores ? RemainingScores : EarnedScores;
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.content, roomForManagerButton]}>
      <Person onUserImagePress={openPhotoSheet} />
      <ProfileBox>
        {/* These are all points ever earned, while balances elsewhere show what is left to spend. */}
        {!explainsEarnedScores && <Text text="quiz_statistics_score_total_title" size="SmallSize" align="center" />}
        <Scores showScoreName showDivider scoreStyle={styles.centered} />
        {explainsEarnedScores && <ScoreTooltip />}
      </ProfileBox>
      {hasSegmentLevels && <SegmentLevel onProfile />}
      {hasPaymentCard && <PaymentCard />}
      {!hidesAppSelection && <AppSelection />}
      <BelowApps>
        <LastBadges
          isOtherUser={hasMember}
          title={t(hasMember ? 'badges' : 'reward_earned_badges')}
          onPressAll={() => navigate('Badges')}
        />
        {!hidesGoodsInProfile && <LastGoods isOtherUser={hasMember} onPressAll={openGoods} />}
      </BelowApps>
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 20 },
  centered: { justifyContent: 'center' },
});
