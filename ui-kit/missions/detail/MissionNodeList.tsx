/*
 * Draws a field with the name of the active level and, on a press, a drop-down with the levels to
 * choose from. The component keeps only whether the drop-down is open; the active level comes in
 * through the props, and a choice leaves through `onMissionNodeSelect`. The connected variant
 * reads both from the mission slice and dispatches the choice, so the new name appears once the
 * slice has passed the new id back.
 */
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id, MissionNode } from '../../../data/records';
import { myMechanicAction } from '../../../data/mechanic';
import { Icon, Text, Touchable } from '../../base';
import { connectSlice } from '../../connectSlice';
import { DropDown } from '../../menus/DropDown';
import { useTheme } from '../../theme';
import { findLevel, isSameId, type MissionSlice, withoutPrerequisites } from '../levels/missionLevels';

export interface MissionNodeListProps {
  missionNodes: readonly MissionNode[];
  activeMissionNodeId?: Id | null;
  onMissionNodeSelect: (id: Id) => void;
}

/** Chooses the level that rankings and prizes are shown for. */
export const MissionNodeList = memo(function MissionNodeList(props: MissionNodeListProps) {
  const { missionNodes, activeMissionNodeId, onMissionNodeSelect } = props;
  const { Colors, Space } = useTheme();
  // The drop-down takes this field as its anchor, so the ref has to sit on the outer view, which
  // `collapsable={false}` keeps in the native tree.
  const field = useRef<View>(null);
  const [isOpen, setOpen] = useState(false);
  const offered = withoutPrerequisites(missionNodes);
  // With a single level there is nothing to choose, so the field is left out. This return has to
  // stay below the hooks, which must run on each render.
  if (missionNodes.length === 1 || offered.length === 1) return null;

  // A list of one has already returned, so this is false just for an empty list: the field then
  // shows the fallback name, has no arrow and does not open.
  const hasChoice = missionNodes.length > 1;
  const name = findLevel(missionNodes, activeMissionNodeId)?.Name || 'Görev Seviyesi';
  return (
    <View ref={field} collapsable={false}>
      <Touchable
        label="mission_detail_level"
        role={hasChoice ? 'button' : 'none'}
        aria-expanded={isOpen}
        activeOpacity={hasChoice ? 0.6 : 1}
        onPress={() => setOpen(hasChoice)}
        style={[styles.field, { borderColor: Colors.ProgressBackground, paddingHorizontal: Space.MidSmall }]}
      >
        <Text size="TextFieldSize" weight="700" color="PrimaryDarkColor" numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {hasChoice && <Icon outline="chevron-down" size={24} color="SoftGray" />}
      </Touchable>
      <DropDown isOpen={isOpen} anchor={field} onClose={() => setOpen(false)}>
        {offered.map((level) => (
          <Touchable
            key={level.MissionNodeId}
            label={`mission_level_${level.MissionNodeId}`}
            role="menuitem"
            accessibilityState={{ selected: isSameId(level.MissionNodeId, activeMissionNodeId) }}
            style={styles.entry}
            onPress={() => {
              setOpen(false);
              onMissionNodeSelect(level.MissionNodeId);
            }}
          >
            <Text
              size="TextSize"
              color="PrimaryColor"
              weight={isSameId(level.MissionNodeId, activeMissionNodeId) ? '700' : '400'}
            >
              {level.Name}
            </Text>
          </Touchable>
        ))}
      </DropDown>
    </View>
  );
});

/**
 * One shared array, because a new `[]` on each call would look like a changed prop to `memo`.
 */
const none: readonly MissionNode[] = [];

export const createMissionNodeSelectList = connectSlice(
  MissionNodeList,
  ({ missionDetail, activeMissionNodeId }: MissionSlice) => ({
    missionNodes: missionDetail?.Nodes ?? none,
    activeMissionNodeId,
  }),
  (dispatch, meta) => ({
    // Passes on the `meta` that `connectSlice` hands in along with the chosen id.
    onMissionNodeSelect: (id: Id) => dispatch(myMechanicAction.setActiveMissionNodeId.trigger(id, meta)),
  }),
);

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    marginBottom: 10,
    borderWidth: 1,
    borderRadius: 8,
  },
  name: { flex: 1 },
  entry: { minHeight: 44, paddingHorizontal: 16, paddingVertical: 10, justifyContent: 'center' },
});
