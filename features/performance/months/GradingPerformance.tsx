import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type ActionRecord,
  clearingRecords,
  createScreenStore,
  on,
  onSuccess,
  type EpicApi,
  reducer,
  type StateOf,
} from '#/data/core';
import { myMechanicAction as a } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { LeaderboardEntry, Mission } from '#/data/records';
import { createMissionLeaderboard } from '#/features/missions/ranking/MissionLeaderboard';
import { createMyMissionLeaderboardItem } from '#/features/missions/ranking/MyMissionLeaderboard';
import { Leaderboard, type LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { ManagerButton, roomForRaisedManagerButton } from '#/shell/manager/ManagerButton';
import { selfOnly, personScreen, useViewedKind, useViewedParty } from '#/shell/manager/viewedPartyFilters';
import { Image, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useTheme } from '#/ui-kit/theme';
import { AsyncValue } from '#/ui-kit/values/AsyncValue';
import { Figures } from './Figures';
import { levelPrize, standingOf } from './gradingRules';
import { MonthOverview } from './MonthOverview';
import { amount, byPriority, inOrder, missionOfMonth, newestFirst, unitOf } from './monthRules';
import { MonthScreen } from './MonthScreen';
import { monthSlices, monthEpics, name } from './monthStore';

/** Each month has two more missions, one with its prizes and one with its leaderboard. */
const createMonthsSlice = () =>
  reducer<Mission[] | null>(
    null,
    on((_before, { payload }: ActionRecord<Mission[]>) => newestFirst(payload), a.loadMissionMultipleParams),
  );

const slices = {
  currentInfo: {
    ...monthSlices,
    leaderboard: reducer<LeaderboardEntry[] | null>(null, a.loadCurrentUserMissionLeaderboard),
  },
  rewardInfo: { missions: createMonthsSlice() },
  rankedInfo: { missions: createMonthsSlice() },
};
type State = StateOf<typeof slices>;

/** Loads the leaderboard of the shown month, or clears the last one if the month has none. */
const loadRanking = onSuccess(
  [a.loadMissionMultipleParams, a.loadCurrentUserMissionDetail, a.loadCurrentManagerTeamMissionDetail],
  (_response, { state }: EpicApi<State>) => {
    const ranked = missionOfMonth(state.rankedInfo.missions, state.currentInfo.missionDetail);
    return ranked
      ? a.loadCurrentUserMissionLeaderboard.triggerWithName(name, { missionId: ranked.MissionId })
      : clearingRecords([a.loadCurrentUserMissionLeaderboard], name);
  },
);

const store = createScreenStore(slices, [
  ...monthEpics({ own: 'GradingPerformanceMission', member: 'GradingPerformance' }),
  loadRanking,
]);

/** The grade that a user can expect for a month. */
export class GradingPerformance extends MonthScreen {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser, {});
  }

  override onFocus() {
    const rewards = { referenceKey: 'GradingPerformanceReward', Expand: 'Nodes' };
    void this.store.in('rewardInfo').sendRequest(a.loadMissionMultipleParams, rewards);
    const ranked = { referenceKey: 'GradingPerformanceLeaderboard' };
    void this.store.in('rankedInfo').sendRequest(a.loadMissionMultipleParams, ranked);
  }

  override renderContent() {
    return (
      <>
        <GradingContent />
        <ManagerButton position="top" closesWithMember />
      </>
    );
  }
}

const Ranking = createMissionLeaderboard<State>(name);
const OwnRank = createMyMissionLeaderboardItem<State>(name);

interface MonthRankingProps {
  missions: Mission[] | null;
  isLoading?: boolean;
  header: ReactNode;
}

/** Shows placeholders until it's known which mission ranks the month. */
function MonthRanking({ missions, isLoading, header }: MonthRankingProps) {
  const { isManagerMode } = useViewedParty();
  const ranking = useRef<LeaderboardHandle>(null);
  if (!missions) return <Leaderboard isLoading={isLoading} header={header} />;
  return (
    <>
      <Ranking ref={ranking} header={header} listStyle={isManagerMode && roomForRaisedManagerButton} />
      <OwnRank onPress={({ Party }) => ranking.current?.scrollToParty(Party?.PartyUId)} />
    </>
  );
}
const RankingOfMonth = connectSlice(MonthRanking, ['missions'])<State>('rankedInfo');

const GradingContent = personScreen(function GradingContent() {
  return (
    <View style={styles.screen}>
      <MonthOverview
        hasFigures={({ Nodes }) => !!Nodes?.length}
        renderTargets={(mission) => <Targets mission={mission} />}
        renderRanking={(scrolled) => <RankingOfMonth header={scrolled} />}
        empty={{
          title: "Grading ile Quorvi'da Parlamaya \nHazır Mısın?",
          description:
            'Sınav ve mağazacılık puanlarını takip edebileceğin özel bir alan geliyor! Grading Sonuçlarım çok yakında seninle!',
        }}
      />
    </View>
  );
});

function Targets({ mission }: { mission: Mission }) {
  const { Colors } = useTheme();
  const standing = standingOf(mission, !useViewedKind());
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
        <OwnPrize month={mission} />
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

/** The prize of the current level. */
function Prize({ missions, month }: { missions: Mission[] | null; month: Mission }) {
  const render = (known: Mission[]) => {
    const prize = levelPrize(missionOfMonth(known, month));
    return (
      prize && (
        <View style={styles.row}>
          {!!prize.imageUrl && <Image source={prize.imageUrl} style={styles.square} />}
          <View style={styles.grow}>
            <Text weight="700">{prize.text}</Text>
            <Text size="SmallSize">{prize.level}</Text>
          </View>
        </View>
      )
    );
  };
  return (
    <AsyncValue value={missions} width="100%" height={prizeHeight}>
      {render}
    </AsyncValue>
  );
}
/** The server only sends users their own prizes. */
const OwnPrize = selfOnly(connectSlice(Prize, ['missions'])<State>('rewardInfo'));

const prizeHeight = 40;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  status: { padding: 16, gap: 12, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  round: { width: 40, height: 40, borderRadius: 20 },
  square: { width: prizeHeight, height: prizeHeight, borderRadius: 4 },
  list: { borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12, overflow: 'hidden' },
});
