import { StyleSheet, View } from 'react-native';
import { useSelector, useStore } from 'react-redux';
import { type ActionRecord, createScreenStore, on, onSuccess, type ScreenStore, slice, type StateOf } from '#/data/core';
import { myMechanicAction as a, myMechanicConst as c, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Id, Mission } from '#/data/records';
import { createMissionLeaderboard, createMyMissionLeaderboardItem } from '#/features/missions';
import { managerChoice } from '#/shell/manager/managerChoice';
import { ManagerScreen } from '#/shell/manager/ManagerScreen';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Image, Text } from '#/ui-kit/base';
import { useRetry } from '#/ui-kit/failedLoad';
import { EmptyPicture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { createLoader } from '#/ui-kit/widgets/Loader';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { Figures } from './Figures';
import { levelPrize, standingOf } from './gradingRules';
import { MonthMenu } from './MonthMenu';
import { MonthPage } from './MonthPage';
import { amount, byPriority, inOrder, newestFirst, unitOf } from './monthRules';
import { monthSlices, monthSteps, name } from './monthStore';

const slices = {
  currentInfo: monthSlices,
  rewardInfo: {
    missions: slice<Mission[] | null>(
      null,
      on((_before, { payload }: ActionRecord<Mission[]>) => newestFirst(payload), a.loadMissionMultipleParams),
    ),
  },
  leaderboardInfo: {
    leaderboard: myMechanicReducer.missionLeaderboards,
    user: myOrganizationReducer.user,
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, [
  ...monthSteps({ own: 'GradingPerformanceMission', member: 'GradingPerformance' }),
  onSuccess(a.loadMissionMultipleParams, (missions, { meta }) => {
    const newest = meta.name === 'leaderboardInfo' && newestFirst(missions)?.[0];
    return newest ? a.loadCurrentUserMissionLeaderboard.trigger({ missionId: newest.MissionId }, { name: meta.name }) : null;
  }),
]);

/** The grade that somebody's month is heading for. */
export class GradingPerformance extends ManagerScreen<ScreenProps<'GradingPerformance'>> {
  override readonly store = store;

  override componentDidMount() {
    super.componentDidMount();
    const { dispatch } = this.store;
    dispatch(myOrganizationAction.loadCurrentUser.triggerWithName(name, {}));
    dispatch(myOrganizationAction.loadCurrentUser.triggerWithName('leaderboardInfo', {}));
    const rewards = { referenceKey: 'GradingPerformanceReward', Expand: 'Nodes' };
    dispatch(a.loadMissionMultipleParams.triggerWithName('rewardInfo', rewards));
    const ranked = { referenceKey: 'GradingPerformanceLeaderboard' };
    dispatch(a.loadMissionMultipleParams.triggerWithName('leaderboardInfo', ranked));
  }

  /** Whom a manager has looked at here, other pages don't go on with. */
  override componentWillUnmount() {
    super.componentWillUnmount();
    managerChoice.set({ teamUId: null });
  }

  override renderContent() {
    return <GradingContent />;
  }
}

const needed = [
  c.LoadMissionMultipleParams,
  c.LoadUserMissionsExpandParam,
  c.LoadCurrentUserMissionDetail,
  c.LoadCurrentManagerTeamMissionDetail,
];
const GradingLoader = createLoader<State>(name, needed);
const Ranking = createMissionLeaderboard<State>('leaderboardInfo', [c.LoadCurrentUserMissionLeaderboard]);
const OwnRank = createMyMissionLeaderboardItem<State>('leaderboardInfo');

function GradingContent() {
  const { Colors } = useTheme();
  const { dispatch } = useStore() as ScreenStore;
  const mission = useSelector(({ currentInfo }: State) => currentInfo.missionDetail);
  const months = useSelector(({ currentInfo }: State) => currentInfo.months);
  const retry = useRetry<State>(name, needed);
  const choose = (id: Id) => dispatch(a.setActivePerformanceMissionId.triggerWithName(name, id));

  const draw = () => {
    if (retry) return <LoadFailure onRetry={retry} />;
    if (!mission?.Nodes?.length) {
      return (
        <EmptyState
          svg={<EmptyPicture name="grading" />}
          title={"Grading ile Quorvi'da Parlamaya \nHazır Mısın?"}
          description="Sınav ve mağazacılık puanlarını takip edebileceğin özel bir alan geliyor! Grading Sonuçlarım çok yakında seninle!"
        />
      );
    }
    return (
      <MonthPage
        header={<MonthMenu months={months} shown={mission} onChoose={choose} />}
        targets={<Targets mission={mission} />}
        ranking={
          <>
            <Ranking showTopAboveList />
            <OwnRank activeLeaderboard="personal" />
          </>
        }
      />
    );
  };
  return (
    <View style={[styles.page, { backgroundColor: Colors.DefaultPageBackground }]}>
      {draw()}
      <GradingLoader />
    </View>
  );
}

function Targets({ mission }: { mission: Mission }) {
  const { Colors } = useTheme();
  const newestReward = useSelector(({ rewardInfo }: State) => rewardInfo.missions?.[0]);
  const standing = standingOf(mission);
  const prize = levelPrize(newestReward);
  const tasks = byPriority(mission.Nodes).flatMap(({ Tasks }) => inOrder(Tasks));
  return (
    <>
      <View style={[styles.status, { backgroundColor: Colors.LightGray }]}>
        <View style={styles.row}>
          <View style={styles.grow}>
            <Text size="SmallSize" color="SecondaryTextColor">
              Durumu
            </Text>
            <Text weight="700">{standing.text}</Text>
          </View>
          {!!standing.imageUrl && <Image source={standing.imageUrl} style={styles.round} />}
        </View>
        {prize && (
          <View style={styles.row}>
            {!!prize.imageUrl && <Image source={prize.imageUrl} style={styles.square} />}
            <View style={styles.grow}>
              <Text weight="700">{prize.text}</Text>
              <Text size="SmallSize">{prize.level}</Text>
            </View>
          </View>
        )}
      </View>
      <View style={styles.list}>
        {tasks.map((task, index) => {
          const target = (task.ThresholdValue ?? 0) > 0 ? amount(task.ThresholdValue) : '100';
          return (
            <Figures
              key={task.MissionTaskId}
              name={task.Name}
              columns={[
                ['AYLIK HEDEF', `${unitOf(task)}${target}`],
                ['GERÇEKLEŞEN', `${unitOf(task)}${amount(task.Stat?.TotalValue)}`],
              ]}
              isShaded={index % 2 === 0}
            />
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  status: { padding: 16, gap: 12, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  round: { width: 40, height: 40, borderRadius: 20 },
  square: { width: 40, height: 40, borderRadius: 4 },
  list: { borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12, overflow: 'hidden' },
});
