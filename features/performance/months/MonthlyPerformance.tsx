import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clearingRecords, createScreenStore, onSuccess, type EpicApi, reducer, type StateOf } from '#/data/core';
import { MissionMechanism, MissionStatus, myMechanicAction as a } from '#/data/mechanic';
import { myOrganizationAction } from '#/data/organization';
import type { LeaderboardEntry, Mission, MissionNode, MissionTask } from '#/data/records';
import { createMissionLeaderboard } from '#/features/missions/ranking/MissionLeaderboard';
import { createMyMissionLeaderboardItem } from '#/features/missions/ranking/MyMissionLeaderboard';
import type { LeaderboardHandle } from '#/features/rankings/Leaderboard';
import { ManagerButton, roomForRaisedManagerButton } from '#/shell/manager/ManagerButton';
import { personScreen, useViewedParty } from '#/shell/manager/viewedPartyFilters';
import { viewedKindOf } from '#/shell/manager/viewedParty';
import { Text } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { ProgressBar } from '#/ui-kit/widgets/ProgressBar';
import { levelToPass } from './levelToPass';
import { type Column, Figures } from './Figures';
import { MonthOverview } from './MonthOverview';
import {
  amount,
  byPriority,
  gradeOf,
  inOrder,
  predictedLevel,
  presentLevel,
  results,
  targetAmount,
  unitOf,
} from './monthRules';
import { MonthScreen } from './MonthScreen';
import { monthSlices, monthEpics, name } from './monthStore';

const slices = {
  currentInfo: {
    ...monthSlices,
    leaderboard: reducer<LeaderboardEntry[] | null>(
      null,
      a.loadCurrentUserMissionNodeLeaderboard,
      a.loadMissionNodeLeaderboard,
    ),
  },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, [
  ...monthEpics({ own: 'PerformanceMissions', member: 'PerformanceMissions' }),
  onSuccess(
    [a.loadCurrentUserMissionDetail, a.loadCurrentManagerTeamMissionDetail],
    (mission, { state }: EpicApi<State>) => {
      const node = mission?.Nodes?.[0];
      const ranked = mission?.MissionMechanism === MissionMechanism.Ratio ? node : node?.Partitions?.[0];
      if (!mission || !ranked) {
        return clearingRecords([a.loadCurrentUserMissionNodeLeaderboard, a.loadMissionNodeLeaderboard], name);
      }
      const load = viewedKindOf(state.currentInfo)
        ? a.loadMissionNodeLeaderboard
        : a.loadCurrentUserMissionNodeLeaderboard;
      const query = { missionId: mission.MissionId, nodeId: ranked.MissionNodeId };
      return load.triggerWithName(name, query);
    },
  ),
]);

/** A user's targets for a month, with the results so far and the predicted ones. */
export class MonthlyPerformance extends MonthScreen {
  override readonly store = store;

  override onOpen() {
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser, {});
  }

  override renderContent() {
    return (
      <>
        <MonthContent />
        <ManagerButton position="top" closesWithMember />
      </>
    );
  }
}

const Ranking = createMissionLeaderboard<State>(name);
const OwnRank = createMyMissionLeaderboardItem<State>(name);

const MonthContent = personScreen(function MonthContent() {
  const { isManagerMode } = useViewedParty();
  const ranking = useRef<LeaderboardHandle>(null);
  return (
    <View style={styles.screen}>
      <MonthOverview
        hasFigures={(mission) => !!levelToPass(mission)}
        renderHeader={(mission, menu) => (
          <>
            <Text size="SmallSize" align="center" color="SecondaryTextColor">
              Bu özellik bir beta sürümüdür.
            </Text>
            <View style={styles.group}>
              <Text size="SmallSize" color="SecondaryTextColor">
                PERFORMANS GRUBU
              </Text>
              <Text weight="700" align="center">
                {mission.Name}
              </Text>
            </View>
            {menu}
          </>
        )}
        renderTargets={(mission) => <Targets mission={mission} />}
        renderRanking={(scrolled) => (
          <>
            <Ranking
              ref={ranking}
              showPercentage
              header={scrolled}
              listStyle={isManagerMode && roomForRaisedManagerButton}
            />
            <OwnRank showPercentage onPress={({ Party }) => ranking.current?.scrollToParty(Party?.PartyUId)} />
          </>
        )}
        empty={{ title: null, description: 'Sana özel performans takip sayfası çok yakında!' }}
      />
    </View>
  );
});

function Targets({ mission }: { mission: Mission }) {
  const node = levelToPass(mission);
  if (!node) return null;
  const [first] = byPriority(node.Partitions);
  const isLimitless = mission.MissionMechanism === MissionMechanism.Limitless;
  return (
    <>
      <Text size="SmallSize" align="center">
        SGS & Yazılı Uyarı & Aktiflik Bonus dahil olmayan sonuçlardır.
      </Text>
      {mission.Status === MissionStatus.Finish ? (
        <View style={[styles.box, styles.grade]}>
          <Text>Ay Sonu Performans Notu</Text>
          <Text size={36} weight="700">
            {gradeOf(node)}
          </Text>
        </View>
      ) : isLimitless ? (
        first && (
          <View style={styles.box}>
            <Level title="Mevcut Seviye" percentage={first.Stat?.Percentage} />
            <Level title="Tahmini Seviye" percentage={first.Stat?.PredictionPercentage} />
          </View>
        )
      ) : (
        <View style={styles.box}>
          <Level title={`Mevcut Seviye ${presentLevel(node)}`} percentage={node.Stat?.Percentage} />
          <Level title={`Tahmini Seviye ${predictedLevel(node)}`} percentage={node.Stat?.PredictionPercentage} />
        </View>
      )}
      <Tasks node={node} isLimitless={isLimitless} />
    </>
  );
}

function Level({ title, percentage }: { title: string; percentage: number | undefined }) {
  const { Colors } = useTheme();
  const value = Math.round(percentage ?? 0);
  return (
    <View style={styles.level}>
      <Text weight="600">{title}</Text>
      <View style={styles.progress}>
        <View style={styles.grow}>
          <ProgressBar
            progress={Math.min(100, value)}
            height={10}
            borderRadius={5}
            fillColor="#EEF2F6"
            barColor={Colors.PrimaryColor}
          />
        </View>
        <Text weight="700">{`${value}%`}</Text>
      </View>
    </View>
  );
}

const targetOf = ({ ThresholdMultiplierValue = 0, ThresholdValue = 0 }: MissionTask) =>
  ThresholdMultiplierValue > 0 ? ThresholdMultiplierValue : ThresholdValue;

const fewestToOpen = 3;

function Tasks({ node, isLimitless }: { node: MissionNode; isLimitless: boolean }) {
  const [open, setOpen] = useState(0);
  const tasks = inOrder(node.Tasks);
  const last = tasks.at(-1);
  if (!last) return null;
  const canOpen = tasks.length >= fewestToOpen;
  // Pieces and percentages have no common unit.
  const totalUnit = tasks.every((task) => unitOf(task) === unitOf(last)) ? unitOf(last) : '';
  const first = (task: MissionTask, isOpen: boolean): Column =>
    isLimitless
      ? ['ÜRÜN KAT SAYISI', `${isOpen ? '' : unitOf(task)}${targetAmount(task.TaskMultiplier)}`]
      : ['AYLIK HEDEF', `${unitOf(task)}${targetAmount(targetOf(task))}`];
  return (
    <View style={styles.list}>
      {tasks.map((task, index) => {
        const isOpen = canOpen && open === index;
        const { reached, predicted } = results(task);
        const columns: Column[] = [first(task, isOpen), ['GERÇEKLEŞEN', `${unitOf(task)}${amount(reached)}`]];
        if (isOpen) columns.push(['AY SONU TAHMİNİ HBO', `${unitOf(task)}${amount(predicted)}`]);
        return (
          <Figures
            key={task.MissionTaskId}
            name={task.Name}
            columns={columns}
            isShaded={index % 2 === 0}
            isOpen={isOpen}
            onToggle={canOpen ? () => setOpen(isOpen ? -1 : index) : undefined}
          />
        );
      })}
      <Figures
        name={t('transaction_total')}
        columns={[
          isLimitless
            ? ['ÜRÜN KAT SAYISI', targetAmount(last.TaskMultiplier)]
            : ['AYLIK HEDEF', targetAmount(node.TotalThresholdMultiplierValue)],
          ['GERÇEKLEŞEN', `${totalUnit}${amount(node.Stat?.TotalValue)}`],
        ]}
        isShaded={tasks.length % 2 === 0}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  group: { alignItems: 'center', gap: 4 },
  box: { padding: 16, gap: 16, borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12 },
  grade: { alignItems: 'center', gap: 4 },
  level: { gap: 6 },
  progress: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  grow: { flex: 1 },
  list: { borderWidth: 1, borderColor: '#E3E8EF', borderRadius: 12, overflow: 'hidden' },
});
