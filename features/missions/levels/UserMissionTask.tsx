import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { myMechanicApi } from '#/data/mechanic';
import type { Id, LeaderboardEntry, MissionTask } from '#/data/records';
import { readableColorOf, ServerIcon, Text } from '#/ui-kit/base';
import { rankOf } from '#/features/rankings/arrangeRows';
import { NeighborCells } from '#/features/rankings/NeighborCells';
import { neighborsOf } from '#/features/rankings/neighborsOf';
import { t } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { useAsyncData } from '#/ui-kit/useAsyncData';
import { RetryIcon } from '#/ui-kit/values/RetryIcon';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { LevelBar } from '#/ui-kit/widgets/LevelBar';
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
  const { data: ranking, retry } = useTaskRanking(props, isRace);
  const neighbors = neighborsOf(ranking, referencePartyUId);
  const percentage = taskPercentText(missionTask, missionMechanism);
  return (
    <View style={[styles.card, { borderColor: Colors.ProgressBackground }]}>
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
      {isRace && (neighbors || !ranking) && (
        <View style={[styles.race, { backgroundColor: Colors.LightGray }]}>
          {ranking === null ? (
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

/** Loads the task's leaderboard, and loads it again when the mission has been refetched. */
function useTaskRanking({ missionTask, missionId, missionNodeId: nodeId }: UserMissionTaskProps, isWanted: boolean) {
  const taskId = missionTask.MissionTaskId;
  const load = () => myMechanicApi.getCurrentUserMissionTaskLeaderboard({ missionId: missionId ?? '', nodeId, taskId });
  const key = isWanted && missionId ? `${missionId} ${nodeId} ${taskId}` : '';
  return useAsyncData(key, load, { resetKey: missionTask });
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
