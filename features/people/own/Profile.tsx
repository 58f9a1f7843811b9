import { ScrollView, StyleSheet, View } from 'react-native';
import { myCommonAction } from '#/data/common';
import { useScreenStore } from '#/data/core';
import { myOrganizationAction } from '#/data/organization';
import { ManagerButton, roomForManagerButton } from '#/shell/manager/ManagerButton';
import { selfOnly, personScreen } from '#/shell/manager/viewedPartyFilters';
import { Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant } from '#/ui-kit/theme';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { balanceCard } from '../scores/balanceCard';
import { openScoreDetails } from '../scores/ScoreDetails';
import { OwnProfileScreen } from './OwnProfileScreen';
import { useIsViewingMember, useOpenGoods, useProfileParts } from './profileParts';
import type { ProfileState } from './profileStore';
import { BelowApps, createAppPrimaryMenu } from './switchApps';
import { usePhotoSheet } from './usePhotoSheet';
import { createCurrentUserSeries } from './UserSeries';
import { createCurrentUserStatistics } from './UserStatistics';

/** The user's own profile in the roots E and V. */
export class Profile extends OwnProfileScreen {
  override renderContent() {
    return (
      <>
        <ProfileContent />
        <ManagerButton />
        <PictureLoader />
      </>
    );
  }
}

const AppMenu = selfOnly(createAppPrimaryMenu<ProfileState>('currentInfo'));
const Series = selfOnly(createCurrentUserSeries<ProfileState>('currentInfo'));
const QuizStatistics = createCurrentUserStatistics<ProfileState>('currentInfo');
const PictureLoader = createLoader<ProfileState>('currentInfo', [
  myCommonAction.uploadImage,
  myOrganizationAction.changeCurrentUserImage,
]);

const ProfileContent = personScreen(function ProfileContent() {
  useLanguage();
  const { hasQuizStatistics, hidesGoodsInProfile } = useTenant();
  const { Person, LastBadges, LastGoods } = useProfileParts();
  const hasMember = useIsViewingMember();
  const openGoods = useOpenGoods();
  const openPhotoSheet = usePhotoSheet();
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={[styles.content, roomForManagerButton]}>
      <Person isRow onUserImagePress={openPhotoSheet} />
      <AppMenu />
      <BelowApps>
        <Points />
        <Series />
        {hasQuizStatistics && <Statistics />}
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

const Statistics = selfOnly(function Statistics() {
  return (
    <View style={styles.area}>
      <Text text="quiz_statistics_title" role="heading" size="HeaderSize" weight="700" style={styles.heading} />
      <QuizStatistics />
    </View>
  );
});

/** Balances. In some tenants, a press opens where the points came from. */
function Points() {
  const store = useScreenStore();
  const { opensScoreDetails } = useTenant();
  const { RemainingScores } = useProfileParts();
  const hasMember = useIsViewingMember();
  const points = (
    <>
      <Text text={hasMember ? 'compare_user_scores' : 'my_points'} role="heading" size="HeaderSize" weight="700" />
      <RemainingScores showScoreName scoreStyle={balanceCard} containerStyle={styles.balances} />
    </>
  );
  const style = [styles.area, styles.heading];
  // Not a disabled `Touchable`: it would also disable the retry button of balances that failed to load.
  if (hasMember || !opensScoreDetails) return <View style={style}>{points}</View>;
  return (
    <Touchable eventName="my_points" onPress={() => openScoreDetails(store)} style={style}>
      {points}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 20 },
  area: { gap: 8 },
  heading: { paddingHorizontal: 16 },
  // Aligns the cards, which have a margin of 4, with the heading.
  balances: { marginHorizontal: -4 },
});
