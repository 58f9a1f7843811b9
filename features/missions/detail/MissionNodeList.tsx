/*
 * Offers a mission's levels as a menu and writes the chosen one to the store. The choice comes
 * back as `activeMissionNodeId`, so the store alone decides which level is marked.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import type { Id, MissionNode } from '#/data/records';
import { myMechanicAction } from '#/data/mechanic';
import { connectSlice } from '#/ui-kit/connectSlice';
import { PrimaryMenu } from '#/ui-kit/menus/PrimaryMenu';
import { findLevel, type MissionSlice, withoutPrerequisites } from '../levels/missionLevels';

export interface MissionNodeListProps {
  missionNodes: readonly MissionNode[];
  activeMissionNodeId?: Id | null;
  onMissionNodeSelect: (id: Id) => void;
}

/** Menu for the level whose leaderboard and prizes are shown. */
export const MissionNodeList = memo(function MissionNodeList(props: MissionNodeListProps) {
  const { missionNodes, activeMissionNodeId, onMissionNodeSelect } = props;
  const selectable = withoutPrerequisites(missionNodes);
  // No menu if there is nothing to choose. Three levels with one prerequisite leave two, so the
  // menu shows; two levels with one prerequisite leave one, so it doesn't. An empty list passes
  // this check.
  if (missionNodes.length === 1 || selectable.length === 1) return null;
  return (
    <PrimaryMenu
      items={selectable}
      valueMember="MissionNodeId"
      titleMember="Name"
      activeItemValue={activeMissionNodeId}
      // The active level can be a prerequisite, which the menu doesn't offer.
      placeholderText={findLevel(missionNodes, activeMissionNodeId)?.Name || 'Görev Seviyesi'}
      onItemSelected={({ MissionNodeId }) => onMissionNodeSelect(MissionNodeId)}
      showSingleItem
      clickSingleItem={missionNodes.length > 1}
      containerStyle={styles.field}
    />
  );
});

/**
 * One shared list for a mission that hasn't loaded. A new `[]` for each state would be a changed
 * prop, and `memo` would render again for nothing.
 */
const noLevels: readonly MissionNode[] = [];

export const createMissionNodeSelectList = connectSlice(
  MissionNodeList,
  ({ missionDetail, activeMissionNodeId }: MissionSlice) => ({
    missionNodes: missionDetail?.Nodes ?? noLevels,
    activeMissionNodeId,
  }),
  ({ set }) => ({
    // Sets the id only. Loading what belongs to the level is left to the handlers of the store.
    onMissionNodeSelect: (id: Id) => set(myMechanicAction.setActiveMissionNodeId, id),
  }),
);

const styles = StyleSheet.create({ field: { marginHorizontal: 0, marginTop: 0, marginBottom: 10 } });
