import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { myCommonAction, myCommonReducer } from '#/data/common';
import { createScreenStore, on, onSuccess, type EpicApi, reducer, type StateOf } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import type { PeriodDefinition } from '#/data/records';
import { personScreen, useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { onViewedParty, type ViewedIds } from '#/shell/manager/viewedParty';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { createBadgeGroupList, createBadgePeriodList } from '../groupMenus';
import { badgeSlices, sortByOrdinal, selectFirstGroup } from './badgeGroups';
import { badgeScreens } from './badgeScreens';
import { createCurrentUserLastBadgesSlider } from './LastBadgesSlider';
import { createPeriodRewardList } from './PeriodRewardList';

const { loadBadgePeriodDefinitions, setActiveBadgePeriodCode } = myCommonAction;
const { setActiveBadgeGroupId, loadUserPeriodBadgesByGroup, loadTeammatesUserPeriodBadgesByGroup } = myMechanicAction;

const slices = {
  currentInfo: {
    ...badgeSlices,
    badgePeriods: reducer<PeriodDefinition[] | null>(
      null,
      on(sortByOrdinal<PeriodDefinition>, loadBadgePeriodDefinitions),
    ),
    activeBadgePeriod: myCommonReducer.activeBadgePeriodCode,
    lastRewards: myMechanicReducer.lastUserBadges,
    userBadges: myMechanicReducer.userBadgesByGroup,
  },
};
type State = StateOf<typeof slices>;

const selectFirstPeriod = onSuccess(loadBadgePeriodDefinitions, (_periods, { state }: EpicApi<State>) => {
  const first = state.currentInfo.badgePeriods?.[0];
  return first && setActiveBadgePeriodCode.trigger(first.PeriodDefinitionId);
});

/** `loadOfUser` loads another user's badges: managers and colleagues need different requests. */
const loadBadges =
  (loadOfUser: typeof loadUserPeriodBadgesByGroup) =>
  ({ userUId: UserUId, teamUId }: ViewedIds, { state }: EpicApi<State>) => {
    const { activeBadgeGroupId: GroupId, activeBadgePeriod: PeriodCode } = state.currentInfo;
    if (!GroupId || !PeriodCode || teamUId) return null;
    return UserUId
      ? loadOfUser.trigger({ UserUId, GroupId, PeriodCode })
      : myMechanicAction.loadCurrentUserPeriodBadgesByGroup.trigger({ GroupId, PeriodCode });
  };

const loadLastBadges = onViewedParty(({ userUId: UserUId, teamUId }) => {
  if (teamUId) return null;
  return UserUId
    ? myMechanicAction.loadLastUserBadges.trigger({ UserUId, PageSize: 3 })
    : myMechanicAction.loadCurrentLastUserBadges.trigger({ PageSize: 3 });
});

const createEpics = (loadOfUser: typeof loadUserPeriodBadgesByGroup) => [
  selectFirstGroup,
  selectFirstPeriod,
  onViewedParty(loadBadges(loadOfUser), setActiveBadgeGroupId, setActiveBadgePeriodCode),
  loadLastBadges,
];

/** A user's badges by group and period, with the latest ones at the top. */
export const BadgesByPeriod = badgeScreens({
  store: createScreenStore(slices, createEpics(loadUserPeriodBadgesByGroup)),
  colleagueStore: createScreenStore(slices, createEpics(loadTeammatesUserPeriodBadgesByGroup)),
  hasPeriods: true,
  Content: personScreen(Content, { picture: 'medal', text: 'choose_member_badges' }),
});

const Slider = createCurrentUserLastBadgesSlider<State>('currentInfo');
const slider = <Slider />;
const otherUserSlider = <Slider isOtherUser />;
const GroupMenu = createBadgeGroupList<State>('currentInfo');
const PeriodMenu = createBadgePeriodList<State>('currentInfo');
const Badges = createPeriodRewardList<State>('currentInfo', [
  loadBadgePeriodDefinitions,
  myMechanicAction.loadBadgeGroups,
]);

function Content() {
  const { Colors } = useTheme();
  const isOwn = !useViewedKind();
  useLanguage();
  const menus = useMemo(
    () => (
      <View style={[styles.menus, { backgroundColor: Colors.DefaultPageBackground }]}>
        <View style={styles.group}>
          <GroupMenu showSingleItem inputStyle={styles.caption} />
        </View>
        <View style={styles.period}>
          <PeriodMenu showSingleItem placeholderText="Tarihe Göre" inputStyle={styles.caption} />
        </View>
      </View>
    ),
    [Colors],
  );
  return (
    <View style={styles.screen}>
      <Badges
        header={isOwn ? slider : otherUserSlider}
        stickyHeader={menus}
        emptyText={t(isOwn ? 'reward_badges_empty_state_period' : 'empty_state_compare_user_badge')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  menus: { flexDirection: 'row' },
  group: { flex: 3, minWidth: 0 },
  period: { flex: 2, minWidth: 0 },
  caption: { fontSize: 12, fontWeight: '500', color: '#364152' },
});
