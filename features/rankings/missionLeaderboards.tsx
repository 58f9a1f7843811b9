import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  clearingRecords,
  createScreenStore,
  hasActionStatuses,
  NativeLoader,
  onSuccess,
  type ScreenStore,
  type StateOf,
} from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Mission } from '#/data/records';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme, visibleOn } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { createCurrentUserQuizLeaderboard } from './QuizLeaderboard';
import { useRankingSearch } from './search/useRankingSearch';

const { loadMissionParam, loadCurrentUserMissionNodeLeaderboard: loadRanking } = myMechanicAction;

const slices = {
  currentInfo: {
    user: myOrganizationReducer.user,
    leaderboard: myMechanicReducer.missionNodeLeaderboard,
    paramMission: myMechanicReducer.paramMission,
  },
};
type State = StateOf<typeof slices>;

// The tenant may choose another mission, for example each month. The old ranking must not show under its name.
const epics = [
  onSuccess(loadMissionParam, (mission) => {
    const node = mission?.Nodes?.[0];
    if (!mission || !node) return clearingRecords([loadRanking], 'currentInfo');
    return loadRanking.trigger({ missionId: mission.MissionId, nodeId: node.MissionNodeId });
  }),
];

const Ranking = createCurrentUserQuizLeaderboard<State>('currentInfo', [loadMissionParam]);

const prizesOf = (mission: Mission | null) => mission?.Nodes?.[0]?.Prizes ?? [];
const openPrizes = (mission: Mission | null) => navigate('PrizeList', { prizes: prizesOf(mission) });

/** Base of the screens that rank a mission chosen by the tenant. */
abstract class ParamRanking extends NativeLoader<ScreenProps<'Leaderboard' | 'AllLeaderboard'>> {
  abstract override readonly store: ScreenStore<State>;
  /** The tenant parameter that names the mission. */
  abstract readonly param: string;

  override onFocus() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
    void this.store.sendRequest(loadMissionParam, this.param);
  }
}

const duelStore = createScreenStore(slices, epics);
const homeStore = createScreenStore(slices, epics);

/** The leaderboard of the duel mission. */
export class MissionLeaderboard extends ParamRanking {
  override readonly store = duelStore;
  override readonly param = 'DuelMission';

  override renderContent() {
    return <DuelRanking navigation={this.props.navigation} />;
  }
}

/** The leaderboard of the home screen's mission. */
export class AllLeaderboard extends ParamRanking {
  override readonly store = homeStore;
  override readonly param = 'HomeMission';

  override renderContent() {
    return <HomeRanking navigation={this.props.navigation} />;
  }
}

type Navigation = Pick<ScreenProps<'Leaderboard' | 'AllLeaderboard'>, 'navigation'>;

function DuelRanking({ navigation }: Navigation) {
  const { Colors } = useTheme();
  const mission = useSelector(({ currentInfo }: State) => currentInfo.paramMission);
  useLanguage();
  useRankingHeader(navigation, { hasAllValues: true });
  return (
    <View style={styles.screen}>
      <Ranking
        showBackground
        hasAllValues
        defaultProps={{ includeTopRanking: false, showMyPosition: true, showProfile: true }}
        renderEmptyState={() => (
          <EmptyState svg={<EmptyPicture name="ranking" />} title={null} description={t('performance_empty')} />
        )}
      />
      {prizesOf(mission).length > 0 && (
        <Touchable
          aria-label={t('missions_tab_prizes')}
          onPress={() => openPrizes(mission)}
          style={[styles.prizes, { backgroundColor: Colors.PrimaryDarkColor }]}
        >
          <Icon outline="trophy" size={24} color={visibleOn(Colors.PrimaryDarkColor, '#FFFFFF')} />
        </Touchable>
      )}
    </View>
  );
}

function HomeRanking({ navigation }: Navigation) {
  useLanguage();
  useRankingHeader(navigation, { hasPrizes: true });
  return (
    <View style={styles.screen}>
      <Ranking showBackground defaultProps={{ includeTopRanking: false, showMyPosition: true }} />
    </View>
  );
}

interface HeaderOptions {
  hasAllValues?: boolean;
  /** Adds a button for the prizes, which leaves less room for the title. */
  hasPrizes?: boolean;
}

/** Sets the mission's name as the title, and adds a search button. */
function useRankingHeader(navigation: Navigation['navigation'], { hasAllValues, hasPrizes }: HeaderOptions): void {
  const mission = useSelector(({ currentInfo }: State) => currentInfo.paramMission);
  const leaderboard = useSelector(({ currentInfo }: State) => currentInfo.leaderboard);
  const isLoading = useSelector(({ currentInfo }: State) =>
    hasActionStatuses(currentInfo.actionStatuses, [loadMissionParam]),
  );
  const { Colors } = useTheme();
  const color = Colors.PrimaryTextColor;
  const search = useRankingSearch(leaderboard);
  useEffect(() => {
    const name = mission?.Nodes?.length ? (mission.Name ?? '') : isLoading ? '' : t('missions_tab_leaderboard');
    navigation.setOptions({
      title: hasPrizes && name.length > 20 ? `${name.slice(0, 20)}...` : name,
      headerTitleStyle: { fontSize: 16, color },
      headerRight: () =>
        !!leaderboard?.length && (
          <View style={styles.buttons}>
            {hasPrizes && prizesOf(mission).length > 0 && (
              <HeaderButton icon="trophy" onPress={() => openPrizes(mission)} />
            )}
            <HeaderButton
              eventName="ranking_search"
              icon="magnify"
              onPress={() => search({ includeDeclared: true, ...(hasAllValues && { hasAllValues }) })}
            />
          </View>
        ),
    });
  }, [navigation, mission, leaderboard, search, isLoading, hasAllValues, hasPrizes, color]);
}

function HeaderButton({
  eventName,
  icon,
  onPress,
}: {
  eventName?: string;
  icon: 'trophy' | 'magnify';
  onPress: () => void;
}) {
  const { Colors } = useTheme();
  return (
    <Touchable
      eventName={eventName}
      aria-label={t(icon === 'trophy' ? 'missions_tab_prizes' : 'search')}
      hitSlop={6}
      onPress={onPress}
      style={[styles.button, { backgroundColor: `${Colors.PrimaryColor}1A` }]}
    >
      <Icon outline={icon} size={20} color="PrimaryColor" />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  prizes: {
    position: 'absolute',
    right: 20,
    bottom: 30,
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttons: { flexDirection: 'row', gap: 8, marginRight: 12 },
  button: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
});
