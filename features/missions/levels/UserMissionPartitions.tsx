import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { isSameId, numberSeparator } from '#/data/core';
import type { Id, MissionNode } from '#/data/records';
import { MissionStatus, myMechanicAction } from '#/data/mechanic';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import { LevelBar } from '#/ui-kit/widgets/LevelBar';
import { DoneMark } from '../DoneMark';
import { activeLevel, findLevel, hasOwnPrizes, type MissionSlice } from './missionLevels';
import { partitionValueText } from './taskValues';
import { TaskTitle } from './UserMissionTask';

export interface IUserMissionPartitionsProps {
  missionPartitions?: readonly MissionNode[] | null;
  /** The level has prizes of its own, besides those of its partitions. */
  hasNodePrizes?: boolean;
  activePartitionId?: Id | null;
  /** The id of the level that the partitions belong to. */
  partitionNodeId?: Id | null;
  /** Gets an empty id for the level itself. */
  onActiveNodeChanged?: (id: Id) => void;
  itemStyle?: StyleProp<ViewStyle>;
  activeItemStyle?: StyleProp<ViewStyle>;
  itemTextStyle?: StyleProp<TextStyle>;
  activeItemTextStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

type Part = Pick<MissionNode, 'MissionNodeId' | 'Name' | 'Stat' | 'Tasks'>;

const isCompleted = ({ Stat }: Part) => Stat?.Status === MissionStatus.Completed;

/** Menu for the partitions of a level. Shows the tasks of the active one. */
export function UserMissionPartitions(props: IUserMissionPartitionsProps) {
  const { missionPartitions, hasNodePrizes = true, activePartitionId, partitionNodeId, onActiveNodeChanged } = props;
  const { Colors } = useTheme();

  // A level without prizes of its own has nothing to show, so choose its first partition.
  const chosen = findLevel(missionPartitions, activePartitionId);
  const first = missionPartitions?.[0]?.MissionNodeId;
  const isChoiceDue = !hasNodePrizes && !chosen && first !== undefined;
  useEffect(() => {
    if (isChoiceDue) onActiveNodeChanged?.(first);
  }, [isChoiceDue, first, onActiveNodeChanged]);

  if (!missionPartitions?.length) return null;
  const level: Part = { MissionNodeId: partitionNodeId ?? '', Name: 'Genel Ödüller' };
  const items: Part[] = hasNodePrizes ? [level, ...missionPartitions] : [...missionPartitions];
  const active = activePartitionId || partitionNodeId;
  return (
    <View style={props.containerStyle}>
      <SecondaryMenu
        items={items}
        valueMember="MissionNodeId"
        titleMember="Name"
        activeItemValue={active}
        onItemSelected={(item) => {
          if (!isSameId(item.MissionNodeId, active)) onActiveNodeChanged?.(item === level ? '' : item.MissionNodeId);
        }}
        itemStyle={[styles.pill, props.itemStyle]}
        activeItemStyle={[styles.pill, { backgroundColor: Colors.PrimaryDarkColor }, props.activeItemStyle]}
        containerStyle={[styles.strip, props.containerStyle]}
        renderItem={(item, isActive) => (
          <View style={styles.pillContent}>
            <Text
              size={12}
              numberOfLines={2}
              color={isActive ? readableOn(Colors.PrimaryDarkColor, Colors.PrimaryInvertedColor) : 'PrimaryDarkColor'}
              style={[styles.pillName, props.itemTextStyle, isActive && props.activeItemTextStyle]}
            >
              {item.Name}
            </Text>
            {isCompleted(item) && <DoneMark />}
          </View>
        )}
      />
      {chosen && <TaskCard key={chosen.MissionNodeId} part={chosen} />}
    </View>
  );
}

function TaskCard({ part }: { part: Part }) {
  const [isOpen, setOpen] = useState(true);
  return (
    <CollapsibleCard
      header={
        <>
          <Text weight="600" style={styles.grow}>
            {part.Name}
          </Text>
          {isCompleted(part) && <DoneMark />}
        </>
      }
      isOpen={isOpen}
      onToggle={() => setOpen(!isOpen)}
    >
      {part.Tasks?.map((task, index) => (
        <PartTask key={task.MissionTaskId} task={task} index={index} />
      ))}
    </CollapsibleCard>
  );
}

function PartTask({ task, index }: { task: NonNullable<Part['Tasks']>[number]; index: number }) {
  const { hasTwoDecimalTasks } = useTenant();
  const percentage = task.Stat?.Percentage ?? 0;
  return (
    <View style={styles.task}>
      <TaskTitle index={index} name={task.Name}>
        <Text size="SmallSize" weight="600">
          {partitionValueText(task, hasTwoDecimalTasks)}
        </Text>
      </TaskTitle>
      <LevelBar progress={Math.min(100, percentage)}>
        <Text size="SmallSize" weight="700" align="center">
          {`%${numberSeparator(percentage, '.', true, ',')}`}
        </Text>
      </LevelBar>
    </View>
  );
}

const noLevels: readonly MissionNode[] = [];

export const createMissionPartitions = connectSlice(
  UserMissionPartitions,
  (slice: MissionSlice) => {
    const level = activeLevel(slice);
    return {
      missionPartitions: level?.Partitions ?? noLevels,
      hasNodePrizes: hasOwnPrizes(level),
      activePartitionId: slice.activeMissionPartitionId,
      partitionNodeId: slice.activeMissionNodeId,
    };
  },
  ({ set }) => ({
    onActiveNodeChanged: (id: Id) => set(myMechanicAction.setActiveMissionPartitionId, id),
  }),
);

const styles = StyleSheet.create({
  grow: { flex: 1 },
  strip: { paddingHorizontal: 0, backgroundColor: 'transparent' },
  pill: { borderWidth: 0, marginRight: 0 },
  pillContent: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  pillName: { flexShrink: 1 },
  task: { gap: 8 },
});
