import { memo, type ReactNode, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { map } from 'rxjs';
import { myMechanicApi } from '#/data/mechanic';
import type { Id, LeaderboardEntry, MissionTask } from '#/data/records';
import { readableColorOf, ServerIcon, Text, useWasInView } from '#/ui-kit/base';
import { rankOf } from '#/features/rankings/arrangeRows';
import { NeighborCells } from '#/features/rankings/NeighborCells';
import { neighborsOf } from '#/features/rankings/neighborsOf';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useAsyncData } from '#/ui-kit/useAsyncData';
import { RetryIcon } from '#/ui-kit/values/RetryIcon';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LevelBar } from '#/ui-kit/widgets/LevelBar';
import { progressKey } from './progressKey';
import { barPercentage, rowValueText, showsNeighbors, taskPercentText, taskProgressText } from './taskValues';

export interface UserMissionTaskProps {
  index: number;
  missionTask: MissionTask;
  missionId?: Id;
  missionNodeId: Id;
  missionMechanism?: string;
  missionNodeUType?: string;
  referencePartyUId?: string | null;
}

/** A task of a level: its progress, or who is just ahead of the user and just behind. */
export const UserMissionTask = memo(function UserMissionTask(props: UserMissionTaskProps) {
  const { missionTask, missionMechanism, missionNodeUType, referencePartyUId } = props;
  const { Colors } = useTheme();
  const isRace = showsNeighbors(missionTask, missionNodeUType, missionMechanism);
  const card = useRef<ViewInstance>(null);
  const wasInView = useWasInView(card);
  const { data, retry } = useNeighbors(props, isRace && wasInView);
  const neighbors = data?.neighbors ?? null;
  const percentage = taskPercentText(missionTask, missionMechanism);
  return (
    <View ref={card} style={[styles.card, { borderColor: Colors.ProgressBackground }]}>
      <TaskTitle index={props.index} name={missionTask.Name}>
        {!!percentage && (
          <View style={[styles.badge, { backgroundColor: Colors.LightGray }]}>
            <Text size="SmallSize" weight="700">
              {percentage}
            </Text>
          </View>
        )}
        {neighbors && (
          <Text size="SmallSize" color="SecondaryTextColor">
            {`${t('mission_task_rank')}: ${rankOf(neighbors.own) === -1 ? '-' : rankOf(neighbors.own)}`}
          </Text>
        )}
      </TaskTitle>
      {!isRace && <TaskProgress task={missionTask} />}
      {isRace && !!referencePartyUId && (neighbors || !data) && (
        <View style={[styles.race, { backgroundColor: Colors.LightGray }]}>
          {data === null ? (
            <RetryIcon onRetry={retry} />
          ) : (
            <NeighborCells
              neighbors={neighbors}
              showNames
              renderValue={(row) => <RowValue row={row} task={missionTask} />}
            />
          )}
        </View>
      )}
    </View>
  );
});

export function TaskTitle({ index, name, children }: { index: number; name?: string; children?: ReactNode }) {
  const { Colors } = useTheme();
  return (
    <View style={styles.title}>
      <View style={[styles.number, { backgroundColor: Colors.LightGray }]}>
        <Text size="SmallSize" weight="700">
          {index + 1}
        </Text>
      </View>
      <Text weight="500" style={styles.grow}>
        {name}
      </Text>
      {children}
    </View>
  );
}

function TaskProgress({ task }: { task: MissionTask }) {
  const unit = task.CalcInfo;
  return (
    <View style={styles.progress}>
      <LevelBar progress={barPercentage(task.Stat?.Percentage)} height={24} trackColor="#E5E7EB" />
      <View style={styles.total}>
        <Text size="SmallSize" weight="600">
          {taskProgressText(task)}
        </Text>
        {unit?.Icon ? (
          <ServerIcon name={unit.Icon} size={12} color="#6C737F" />
        ) : (
          <Text size="SmallSize" color="#6C737F">
            {unit?.Name}
          </Text>
        )}
      </View>
    </View>
  );
}

/** Loads the user's place in the task's leaderboard once the task can be seen. Loads it again when the task has changed. */
function useNeighbors(props: UserMissionTaskProps, isWanted: boolean) {
  const { missionTask, missionId = '', missionNodeId: nodeId, referencePartyUId } = props;
  const taskId = missionTask.MissionTaskId;
  // Keeps only the neighbors, because a leaderboard can list thousands of users.
  const load = () =>
    myMechanicApi
      .getCurrentUserMissionTaskLeaderboard({ missionId, nodeId, taskId })
      .pipe(map((ranking) => ({ neighbors: neighborsOf(ranking, referencePartyUId) })));
  const key = isWanted && missionId && referencePartyUId ? `${missionId} ${nodeId} ${taskId} ${referencePartyUId}` : '';
  return useAsyncData(key, load, { resetKey: missionTask, changeKey: progressKey(missionTask) });
}

function RowValue({ row, task }: { row: LeaderboardEntry; task: MissionTask }) {
  const theme = useTheme();
  if (useTenant().showsAllTaskValues) {
    return (
      <ValueInfos
        valueInfos={row.ValueInfos}
        useSeparator
        textStyle={{ color: readableColorOf(theme, 'ValueColor') }}
      />
    );
  }
  return (
    <Text size="SmallSize" weight="600" numberOfLines={1}>
      {`${rowValueText(task, row)} ${row.ValueInfos?.[0]?.Abbreviation || t('count_lowercase')}`}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
  number: { width: 26, height: 26, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  badge: { borderRadius: 10, paddingHorizontal: 8, paddingVertical: 3 },
  progress: { gap: 4 },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 5 },
  race: { borderRadius: 12, paddingVertical: 8, paddingHorizontal: 4 },
});
