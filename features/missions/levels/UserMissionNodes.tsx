import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MissionMechanism, MissionNodeUType, MissionStatus } from '#/data/mechanic';
import type { Id, MissionNode, Party } from '#/data/records';
import { List, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { referencePartyOf } from '#/features/rankings/referenceParty';
import { EmptyPicture } from '#/ui-kit/pictures';
import { wordsFor } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { CollapsibleCard } from '#/ui-kit/widgets/CollapsibleCard';
import { ProgressArc } from '#/ui-kit/widgets/ProgressArc';
import { DoneMark, doneGreen } from '../DoneMark';
import { firstOpenLevel, type MissionSlice } from './missionLevels';
import { UserMissionTask } from './UserMissionTask';

export interface IUserMissionNodesProps {
  missionNodes?: readonly MissionNode[] | null;
  missionId?: Id;
  missionMechanism?: string;
  /** The progress is that of a team or a colleague, not the user's own. */
  isOthers?: boolean;
  /** The party whose rank the tasks show. */
  referencePartyUId?: string | null;
  isLoading?: boolean;
  listStyle?: StyleProp<ViewStyle>;
}

/** The levels of a mission. One at a time is expanded and shows its tasks. */
export function UserMissionNodes(props: IUserMissionNodesProps) {
  const { missionNodes, missionMechanism, isLoading, listStyle, ...ofTasks } = props;
  // The current level is expanded until the user presses a header. The store may load another mission after that.
  const [chosen, setChosen] = useState<{ missionId: Id | undefined; levelId: Id | null }>();
  const expandedId =
    chosen && chosen.missionId === props.missionId ? chosen.levelId : firstOpenLevel(missionNodes)?.MissionNodeId;
  const hasHeaders = missionMechanism === MissionMechanism.Recursive || (missionNodes?.length ?? 0) > 1;

  return (
    <View style={styles.container}>
      <List
        items={missionNodes}
        keyExtractor={(level) => level.MissionNodeId}
        renderItem={({ item: level }) => {
          const isExpanded = expandedId === level.MissionNodeId;
          return (
            <LevelCard
              level={level}
              mechanism={missionMechanism}
              isExpanded={isExpanded}
              onToggle={
                hasHeaders
                  ? () => setChosen({ missionId: props.missionId, levelId: isExpanded ? null : level.MissionNodeId })
                  : undefined
              }
              {...ofTasks}
            />
          );
        }}
        isLoading={isLoading}
        empty={<EmptyState svg={<EmptyPicture name="missions" />} description={null} />}
        contentStyle={[styles.list, listStyle]}
      />
    </View>
  );
}

interface LevelCardProps extends Pick<IUserMissionNodesProps, 'missionId' | 'isOthers' | 'referencePartyUId'> {
  level: MissionNode;
  mechanism?: string;
  isExpanded: boolean;
  /** Without it, the card has no header. */
  onToggle?: () => void;
}

function LevelCard({ level, mechanism, isExpanded, onToggle, missionId, isOthers, referencePartyUId }: LevelCardProps) {
  return (
    <CollapsibleCard
      header={
        <>
          <LevelMark level={level} mechanism={mechanism} />
          <Text weight="600" style={styles.grow}>
            {level.Name}
          </Text>
        </>
      }
      isOpen={isExpanded}
      onToggle={onToggle}
      openChevron="down"
    >
      <View style={styles.words}>
        <Text text={wordsFor('mission_node_title', !!isOthers)} weight="700" />
        {!!level.Description && (
          <Text size="SmallSize" color="#6C737F" style={styles.description}>
            {level.Description}
          </Text>
        )}
      </View>
      {level.Tasks?.map((task, index) => (
        <UserMissionTask
          key={task.MissionTaskId}
          index={index}
          missionTask={task}
          missionId={missionId}
          missionNodeId={level.MissionNodeId}
          missionMechanism={mechanism}
          missionNodeUType={level.NodeUType}
          referencePartyUId={referencePartyUId}
        />
      ))}
    </CollapsibleCard>
  );
}

/** Levels of these types have a percentage. */
const measuredTypes: readonly string[] = [MissionNodeUType.Limited, MissionNodeUType.Part, MissionNodeUType.Recursive];
const doneStatuses: readonly string[] = [MissionStatus.Completed, MissionStatus.Finish];

type Mark = { ring: number; label?: string } | 'done' | null;

/** Returns how a level shows its progress, which depends on the mission's mechanism. */
export function levelMark({ NodeUType, Stat }: MissionNode, mechanism: string | undefined): Mark {
  const isMeasured = measuredTypes.includes(NodeUType ?? '');
  const percentage = isMeasured ? (Stat?.Percentage ?? 0) : 0;
  if (mechanism === MissionMechanism.Recursive) return { ring: percentage, label: `x${Stat?.RepeatCount ?? 0}` };
  if (mechanism === MissionMechanism.Limited) return { ring: percentage };
  if (mechanism !== MissionMechanism.Sequential) return null;
  if (percentage >= 100 || doneStatuses.includes(Stat?.Status ?? '')) return 'done';
  return isMeasured ? { ring: percentage } : null;
}

function LevelMark({ level, mechanism }: Pick<LevelCardProps, 'level' | 'mechanism'>) {
  const { Colors } = useTheme();
  const mark = levelMark(level, mechanism);
  if (!mark) return null;
  if (mark === 'done') return <DoneMark size={30} />;
  // The arc has a single color. Tenants with a progress gradient get the green of `DoneMark` instead.
  const hasProgressGradient = !!Colors.ProgressStart && !!Colors.ProgressEnd;
  return (
    <View style={styles.ring}>
      <ProgressArc
        progress={mark.ring}
        size={40}
        strokeWidth={4}
        color={hasProgressGradient ? doneGreen : Colors.Progress}
        trackColor={Colors.ProgressBackground}
      />
      {!!mark.label && (
        <Text size="MinSize" weight="700" align="center" style={styles.ringLabel}>
          {mark.label}
        </Text>
      )}
    </View>
  );
}

interface NodesSlice extends MissionSlice {
  user?: Party | null;
}

export const createMissionNodes = connectSlice(UserMissionNodes, ({ missionDetail, user }: NodesSlice) => ({
  missionNodes: missionDetail?.Nodes,
  missionId: missionDetail?.MissionId,
  missionMechanism: missionDetail?.MissionMechanism,
  referencePartyUId: referencePartyOf({ missionDetail, user }),
}));

const styles = StyleSheet.create({
  container: { flex: 1, minHeight: 0 },
  grow: { flex: 1 },
  list: { paddingHorizontal: 16, paddingBottom: 16 },
  ring: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  ringLabel: { position: 'absolute' },
  words: { gap: 4 },
  description: { lineHeight: 18 },
});
