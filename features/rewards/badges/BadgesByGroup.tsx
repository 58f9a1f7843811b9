import { StyleSheet, View } from 'react-native';
import { createScreenStore, type EpicApi, type StateOf, useScreenStore } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { UserReward } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { personScreen, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { onViewedParty } from '#/shell/manager/viewedParty';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { dateText, t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { openOwnItems } from '../goods/ownGoods';
import { createBadgeGroupList } from '../groupMenus';
import { type AnyReward, Reward } from '../Reward';
import { RewardGrid } from '../RewardGrid';
import { badgeSlices, selectFirstGroup } from './badgeGroups';
import { badgeScreens } from './badgeScreens';
import { openBadges } from './openBadges';

const slices = {
  currentInfo: {
    ...badgeSlices,
    badges: myMechanicReducer.userRewards,
  },
};
type State = StateOf<typeof slices>;

const { loadCurrentUserRewards, loadTeammateUserBadges, setActiveBadgeGroupId } = myMechanicAction;

const all = { PageNumber: 1, PageSize: 1000 };

const loadBadges = onViewedParty(({ userUId: UserUId, teamUId }, { state }: EpicApi<State>) => {
  const { activeBadgeGroupId: GroupId } = state.currentInfo;
  if (!GroupId || teamUId) return null;
  return UserUId
    ? loadTeammateUserBadges.trigger({ UserUId, GroupId })
    : loadCurrentUserRewards.trigger({ GroupId, RewardUType: 'BDG' });
}, setActiveBadgeGroupId);

/** A user's badges by group. */
export const BadgesByGroup = badgeScreens({
  store: createScreenStore(slices, [selectFirstGroup, loadBadges]),
  Content: personScreen(Content, { picture: 'medal', text: 'choose_member_badges' }),
});

const GroupMenu = createBadgeGroupList<State>('currentInfo');
const Badges = connectSlice(RewardGrid<UserReward>, ({ badges }: State['currentInfo']) => ({
  rewards: badges?.Data,
  page: badges,
}))<State>('currentInfo', [myMechanicAction.loadBadgeGroups]);

function Content() {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  const { opensEachBadge } = useTenant();
  const screenStore = useScreenStore<State>();
  const isOwn = !useViewedKind();
  useLanguage();

  // The server only tells users themselves each time that they have won a badge.
  const openEach =
    opensEachBadge && isOwn
      ? ({ RewardUId }: AnyReward) =>
          openOwnItems(screenStore.in('currentInfo'), { ...all, RewardUId, IncludeExpired: true }, openBadges)
      : undefined;
  return (
    <View style={styles.screen}>
      <GroupMenu showSingleItem containerStyle={styles.menu} />
      <Badges
        renderReward={(badge) => (
          <View style={[styles.card, { backgroundColor: Colors.DefaultBackground }]}>
            <Reward
              reward={badge}
              type="allReward"
              singleLine
              date={dateText(badge.WinTime, 'DD.MM.YYYY')}
              imageSize={width * 0.3}
              showDetail
              onPressReward={openEach}
            />
          </View>
        )}
        emptyStateProps={{
          svg: <EmptyPicture name="medal" />,
          title: t(isOwn ? 'reward_badges_empty_state_period' : 'empty_state_compare_user_badge'),
          description: null,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  // Aligned with the cards below.
  menu: { marginHorizontal: 18 },
  card: { flex: 1, margin: 2, padding: 8, borderRadius: 8, elevation: 2, boxShadow: '0 1px 3px #0000001A' },
});
