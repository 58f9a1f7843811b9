/*
 * Draws a card for one task of a level, with its number, its name and, if there is one, a
 * percentage badge. Below the title comes either a progress bar or a strip with the user between
 * two neighbours in the task's ranking; `showsNeighbours` decides which. The bar needs nothing but
 * the task, while the strip asks the server for the ranking and shows a placeholder until the rows
 * arrive. Texts and numbers are worked out in `taskValues`, so the components here mostly lay them
 * out.
 */
import { memo, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { defer } from 'rxjs';
import { myMechanicApi } from '../../../data/mechanic';
import type { Id, LeaderboardEntry, MissionTask } from '../../../data/records';
import { ServerIcon, Shimmer, Text } from '../../base';
import { UserImage } from '../../people/UserImage';
import { t } from '../../texts';
import { useTheme } from '../../theme';
import { ValueInfos } from '../../values/ValueInfos';
import { ProgressBar } from '../../widgets/ProgressBar';
import {
  barPercentage,
  neighboursOf,
  rowValueText,
  showsNeighbours,
  taskPercentText,
  taskProgressText,
} from './taskValues';

/**
 * `index` counts from zero. Without a `missionId` no ranking can be asked for, and
 * `referencePartyUId` tells whose row stands in the middle of the strip.
 */
export interface UserMissionTaskProps {
  index: number;
  missionTask: MissionTask;
  missionId?: Id;
  missionNodeId: Id;
  missionMechanism?: string;
  missionNodeUType?: string;
  referencePartyUId?: string | null;
}

/** One task of a level: how far it is, or who is just ahead and just behind. */
export const UserMissionTask = memo(function UserMissionTask(props: UserMissionTaskProps) {
  const { missionTask, missionMechanism } = props;
  const { Colors } = useTheme();
  const percentage = taskPercentText(missionTask, missionMechanism);
  // Decided before drawing, so that the ranking is requested just for tasks that show it: the
  // request lives in a hook of `NeighbourStrip`, which is not mounted otherwise.
  const hasNeighbours = showsNeighbours(missionTask, props.missionNodeUType, missionMechanism);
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
      </TaskTitle>
      {hasNeighbours ? <NeighbourStrip {...props} /> : <TaskProgress task={missionTask} />}
    </View>
  );
});

/** The number and name of a task, with room for more at the right. */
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

/**
 * The bar and the text below it are worked out separately: the bar from `Stat.Percentage`, the
 * text from the whole task. The unit follows the text as an icon if it has one, otherwise by its
 * name.
 */
function TaskProgress({ task }: { task: MissionTask }) {
  const { Colors } = useTheme();
  const unit = task.CalcInfo;
  return (
    <View style={styles.progress}>
      <ProgressBar
        progress={barPercentage(task.Stat?.Percentage)}
        height={24}
        borderRadius={12}
        fillColor="#E5E7EB"
        barColor={Colors.ActiveGreen}
        startColor={Colors.ProgressStart}
        middleColor={Colors.ProgressMiddle}
        endColor={Colors.ProgressEnd}
      />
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

/** The ranking of one task; null until it is there. It is asked for once, when the task appears. */
function useTaskRanking({ missionId, missionNodeId, missionTask }: UserMissionTaskProps): LeaderboardEntry[] | null {
  // Null means that no answer has come yet, which differs from an empty array: null keeps the
  // placeholder, while an empty array goes on to the search for neighbours.
  const [rows, setRows] = useState<LeaderboardEntry[] | null>(null);
  const taskId = missionTask.MissionTaskId;
  useEffect(() => {
    // Without a mission nothing is requested, and the rows stay as they are.
    if (!missionId) return;
    const call = { missionId, nodeId: missionNodeId, taskId };
    // `defer` makes the call at the moment of subscribing and also turns an exception thrown while
    // making it into an `error`, so both kinds of failure end in the same handler.
    const asking = defer(() => myMechanicApi.getCurrentUserMissionTaskLeaderboard(call)).subscribe({
      next: setRows,
      // The placeholder stays: what the task is about can be read without its ranking.
      error: () => undefined,
    });
    // Runs when the card goes away or one of the three ids changes, so a late answer for the
    // earlier ids no longer reaches `setRows`.
    return () => asking.unsubscribe();
  }, [missionId, missionNodeId, taskId]);
  return rows;
}

/**
 * Has three outcomes: the placeholder while there are no rows, nothing at all if `neighboursOf`
 * finds no place for the party, and otherwise the strip. The party behind stands at the left and
 * the one ahead at the right, so moving up the ranking reads from left to right.
 */
function NeighbourStrip(props: UserMissionTaskProps) {
  const { missionTask, missionNodeUType, referencePartyUId = null } = props;
  const { Colors } = useTheme();
  const rows = useTaskRanking(props);
  if (!rows) return <StripPlaceholder />;
  const found = neighboursOf(rows, referencePartyUId);
  if (!found) return null;
  const { own, ahead, behind } = found;
  return (
    <View>
      <Text
        size="SmallSize"
        color="SecondaryTextColor"
        align="right"
        style={[styles.rank, missionNodeUType === 'LTS' && styles.highRank]}
      >
        {`${t('mission_task_rank')}: ${rankOf(own)}`}
      </Text>
      <View style={[styles.strip, { backgroundColor: Colors.LightGray }]}>
        <Neighbour row={behind} task={missionTask} />
        <View style={styles.own}>
          <UserImage
            size={40}
            imageUrl={own.Party?.ImageUrl}
            style={{ borderWidth: 2, borderColor: Colors.PrimaryDarkColor }}
          />
          <View style={[styles.connector, { backgroundColor: Colors.PrimaryDarkColor }]} />
          <RankBubble text={`${rankOf(own)}.`} isOwn />
          <RowValue row={own} task={missionTask} />
        </View>
        <Neighbour row={ahead} task={missionTask} />
      </View>
    </View>
  );
}

/**
 * A missing rank and -1 both count as unranked and give "-". Rank 4 becomes "4." in a bubble,
 * since the callers add the dot, and an unranked row becomes "-.".
 */
const rankOf = ({ Rank }: LeaderboardEntry) => (Rank === undefined || Rank === -1 ? '-' : Rank);

/**
 * The user's own bubble swaps the two colours of the others, dark ground with light text, so that
 * it stands out in the strip.
 */
function RankBubble({ text, isOwn = false }: { text: string; isOwn?: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.bubble, { backgroundColor: isOwn ? Colors.PrimaryDarkColor : Colors.DefaultBackground }]}>
      <Text size="SmallSize" weight="700" color={isOwn ? 'DefaultBackground' : 'PrimaryDarkColor'}>
        {text}
      </Text>
    </View>
  );
}

/**
 * A missing neighbour still takes up its third of the width. Without the empty view the user's
 * picture would leave the middle for the first and the last in the ranking.
 */
function Neighbour({ row, task }: { row?: LeaderboardEntry; task: MissionTask }) {
  if (!row) return <View style={styles.neighbour} />;
  return (
    <View style={styles.neighbour}>
      <RankBubble text={`${rankOf(row)}.`} />
      <Text size="SmallSize" numberOfLines={1} align="center">
        {row.Party?.Name ?? '-'}
      </Text>
      <RowValue row={row} task={task} />
    </View>
  );
}

/** Firms that show all values of a row with their own units. */
const showsAllValues = (themeKey: string) => themeKey === 'Dunmar' || themeKey.toLowerCase().includes('zarel');

/**
 * For the themes named above, `ValueInfos` draws all values. The others get one text: the value
 * from `rowValueText` and the abbreviation of the first entry. If that is missing or empty, the
 * word for a count takes its place.
 */
function RowValue({ row, task }: { row: LeaderboardEntry; task: MissionTask }) {
  const { AppTheme, Colors } = useTheme();
  if (showsAllValues(AppTheme)) {
    return <ValueInfos valueInfos={row.ValueInfos} useSeparator fontSize={8} iconColor={Colors.ValueColor} />;
  }
  return (
    <Text size="SmallSize" weight="600" numberOfLines={1}>
      {`${rowValueText(task, row)} ${row.ValueInfos?.[0]?.Abbreviation || t('count_lowercase')}`}
    </Text>
  );
}

/**
 * Uses the strip's own styles and a shimmer of 40, the size of the picture, so that little moves
 * when the ranking replaces it.
 */
function StripPlaceholder() {
  const { Colors } = useTheme();
  return (
    <View style={[styles.strip, styles.loading, { backgroundColor: Colors.LightGray }]}>
      <View style={styles.own}>
        <Shimmer width={40} height={40} radius={20} />
        <RankBubble text="--." isOwn />
        <Shimmer width={60} height={10} />
      </View>
    </View>
  );
}

/**
 * `connector` has to bridge the gap between picture and bubble: its margins of -2 cancel the
 * column's gap of 2 on both sides, so its 6 points touch both. `highRank` takes the rank text out
 * of the flow and lifts it 38 points above the strip; a change to the title's height or the card's
 * gap shifts how the two line up.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 12, padding: 12, gap: 10 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1 },
  number: { width: 26, height: 26, borderRadius: 6, alignItems: 'center', justifyContent: 'center' },
  badge: { borderRadius: 10, paddingHorizontal: 8, paddingVertical: 3 },
  progress: { gap: 4 },
  total: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 5 },
  rank: { marginBottom: 4 },
  highRank: { position: 'absolute', zIndex: 1, right: 0, top: -38 },
  strip: { flexDirection: 'row', alignItems: 'flex-end', borderRadius: 12, paddingVertical: 8, paddingHorizontal: 4 },
  loading: { justifyContent: 'center' },
  neighbour: { flex: 1, alignItems: 'center', gap: 2, minWidth: 0 },
  own: { flex: 1, alignItems: 'center', gap: 2 },
  connector: { width: 2, height: 6, marginVertical: -2 },
  bubble: { minWidth: 30, height: 22, borderRadius: 11, paddingHorizontal: 6, alignItems: 'center', justifyContent: 'center' },
});
