/*
 * Lets the user switch between the tasks of a mission while the form of one of them is open. The
 * mission and the active task's id come from a store slice through `connectSlice`, and a choice
 * goes to the parent through `onItemSelected`. The menu keeps no selection of its own, so the
 * highlight moves only when `activeMissionTaskId` changes.
 */
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import type { Id, Mission, MissionBehaviour } from '#/data/records';
import { Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { SecondaryMenu } from '#/ui-kit/menus/SecondaryMenu';
import { noShadow, useTheme } from '#/ui-kit/theme';

export interface MissionFormDetailHeaderProps {
  missionDetail?: Mission | null;
  activeMissionTaskId?: Id | null;
  /** `behaviour` is the task's first one, or null if it has none. */
  onItemSelected?: (taskId: Id, behaviour: MissionBehaviour | null) => void;
}

/** Menu of the mission's tasks above the form of the active one. */
export function MissionFormDetailHeader(props: MissionFormDetailHeaderProps) {
  const { missionDetail, activeMissionTaskId, onItemSelected } = props;
  const { Colors } = useTheme();
  // Nothing is drawn until the mission has loaded. A loaded mission without levels or tasks gives
  // the menu an empty list instead, and only the first level's tasks are offered.
  if (!missionDetail) return null;
  return (
    <View>
      <View style={[styles.handle, { backgroundColor: Colors.PrimaryColor }]} />
      <SecondaryMenu
        items={missionDetail.Nodes?.[0]?.Tasks ?? []}
        valueMember="MissionTaskId"
        titleMember="Name"
        activeItemValue={activeMissionTaskId}
        showSingleItem
        containerStyle={styles.strip}
        itemStyle={styles.pill}
        activeItemStyle={[styles.active, { backgroundColor: `${Colors.AccentColor}5A` }]}
        onItemSelected={(task) => {
          // Pressing the active task again must not reach the parent, which would otherwise be
          // told of a change that didn't happen.
          if (isSameId(task.MissionTaskId, activeMissionTaskId)) return;
          onItemSelected?.(task.MissionTaskId, task.MissionBehaviours?.[0] ?? null);
        }}
        renderItem={(task, isActive) => (
          <Text align="center" numberOfLines={1} color={isActive ? 'PrimaryColor' : 'PrimaryDarkColor'}>
            {task.Name}
          </Text>
        )}
      />
    </View>
  );
}

/**
 * Both props have the same names as their fields in the slice, so a list is enough.
 * `onItemSelected` isn't among them and has to come from the parent.
 */
export const createMissionFormDetailHeader = connectSlice(MissionFormDetailHeader, [
  'missionDetail',
  'activeMissionTaskId',
]);

const styles = StyleSheet.create({
  handle: { alignSelf: 'center', width: 80, height: 3, borderRadius: 2, marginTop: 6 },
  strip: { backgroundColor: 'transparent' },
  pill: { minWidth: 120 },
  active: { borderWidth: 0, ...noShadow },
});
