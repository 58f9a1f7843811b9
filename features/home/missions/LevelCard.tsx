/*
 * Draws one level of a mission as a card with a coloured band, a scale and a progress track.
 * `LevelCard` derives colours and figures from its props, and leaves the rank to `Rank`, which
 * loads a leaderboard on its own so that the rest of the card needn't wait. The list around it
 * decides through `isReached` when that request may start. Only common missions show a rank and
 * react to a press.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { map } from 'rxjs';
import { MissionUType, myMechanicApi } from '#/data/mechanic';
import type { Id, Mission, MissionNode } from '#/data/records';
import { progressKey } from '#/features/missions/levels/progressKey';
import { gaugeProgress } from '#/features/missions/param-missions/gauge';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { Icon, ServerIcon, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { navigate } from '#/ui-kit/navigation';
import { Picture } from '#/ui-kit/pictures';
import { dateText, decimalText, t, wordsFor } from '#/ui-kit/texts';
import { readableOn, useTenant, useTheme } from '#/ui-kit/theme';
import { useAsyncData } from '#/ui-kit/useAsyncData';
import { RetryIcon } from '#/ui-kit/values/RetryIcon';
import { levelFigures, noRank, rankText } from './levelCards';
import { LevelTrack } from './LevelTrack';

interface Props {
  title?: string;
  mission: Mission;
  level: MissionNode;
  /** The party whose rank is shown. */
  partyUId?: string | null;
  /** The rank loads once this is true, and then stays. */
  isReached: boolean;
  /**
   * In points. Below 300, the title is set in a smaller size.
   */
  width: number;
}

/** Progress and rank in one level. */
export function LevelCard({ title, mission, level, partyUId, isReached, width }: Props) {
  const { Colors, Elevation } = useTheme();
  const { hasEnglishGauges } = useTenant();
  // Other missions are individual. They have no leaderboard, and no screen to open from here.
  const isCommon = mission.MissionUType === MissionUType.Common;
  const { PrimaryLinearGradientStartColor, PrimaryLinearGradientEndColor } = Colors;
  // Only tenants with English gauges can have their own gradient. A missing or empty colour falls
  // back to the primary colour, separately for start and end.
  const from = (hasEnglishGauges && PrimaryLinearGradientStartColor) || Colors.PrimaryColor;
  const to = (hasEnglishGauges && PrimaryLinearGradientEndColor) || Colors.PrimaryColor;
  // Judged against the start colour alone, since the texts of the band begin on that side. The end
  // colour gets the suffix `9A` below, an alpha of 154/255 or about 60%, which requires colours
  // written as `#RRGGBB`.
  const textColor = readableOn(from, '#FFFFFF');
  // Serves both the track and the percentage below it, so the two can't disagree.
  const progress = gaugeProgress(level);
  // A level without tasks gives `-` as the target and `0` as the value reached.
  const { target, reached } = levelFigures(level, hasEnglishGauges);
  // Taken from the first task, as the figures of `levelFigures` are. The unit's name is written
  // after the target only if the unit has no icon, so that it doesn't appear twice.
  const unit = level.Tasks?.[0]?.CalcInfo;
  return (
    <Touchable
      eventName="showMission"
      eventParams={{ missionId: mission.MissionId }}
      disabled={!isCommon}
      role={isCommon ? 'button' : 'none'}
      activeOpacity={0.8}
      onPress={() => navigate('MissionDetail', { missionInfo: mission })}
      style={[styles.card, Elevation.Level3, { width, backgroundColor: Colors.DefaultBackground }]}
    >
      <LinearGradient colors={[from, `${to}9A`]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.band}>
        <View style={styles.picture}>
          <Picture name="targetActive" size={56} />
        </View>
        <Text
          size={width < 300 ? 'TextSize' : 'TextFieldSize'}
          weight="700"
          color={textColor}
          numberOfLines={2}
          style={styles.title}
        >
          {title}
        </Text>
        {isCommon && (
          <Rank
            missionId={mission.MissionId}
            level={level}
            partyUId={partyUId}
            isReached={isReached}
            color={textColor}
          />
        )}
        {!!mission.LastItemTime && (
          <View style={styles.chip}>
            <Icon outline="clock-outline" size={12} color={textColor} />
            <Text size="MinSize" color={textColor} numberOfLines={1}>
              {t('last_transaction_time')}
              {dateText(mission.LastItemTime, 'DD.MM.YYYY HH:mm')}
            </Text>
          </View>
        )}
      </LinearGradient>
      <View style={styles.scale}>
        <Text size="SmallSize" color="SecondaryTextColor">
          0
        </Text>
        <View style={styles.value}>
          <Text size="SmallSize" color="SecondaryTextColor">
            {`${target}${unit?.Icon || !unit?.Name ? '' : ` ${unit.Name}`}`}
          </Text>
          <ServerIcon name={unit?.Icon} size={11} color="SecondaryTextColor" />
        </View>
      </View>
      <LevelTrack progress={progress} />
      <View style={styles.scale}>
        <Text size="SmallSize" weight="700">{`%${decimalText(progress)}`}</Text>
        <View style={styles.value}>
          <Text size="SmallSize" weight="700" color="PrimaryColor">
            {reached}
          </Text>
          <ServerIcon name={unit?.Icon} size={11} color="PrimaryColor" />
        </View>
        <View style={styles.spacer} />
      </View>
    </Touchable>
  );
}

interface RankProps {
  missionId: Id;
  level: MissionNode;
  partyUId?: string | null;
  isReached: boolean;
  color: string;
}

/**
 * Separate from `LevelCard` so that individual missions, which don't render it, never run its
 * hooks or its request.
 */
function Rank({ missionId, level, partyUId, isReached, color }: RankProps) {
  const chosen = useViewedKind();
  // Remembers that the card was reached once, because `isReached` turns false again when the user
  // scrolls back.
  const [wasReached, setWasReached] = useState(isReached);
  // Setting state while rendering makes React render again at once, without first painting the old
  // state. The check of `wasReached` ends this after one round. Without it, the component would
  // render endlessly.
  if (isReached && !wasReached) setWasReached(true);
  const nodeId = level.MissionNodeId;
  // Keeps only the rank, because a leaderboard can list thousands of users.
  const load = () =>
    myMechanicApi
      .getCurrentUserMissionNodeLeaderboard({ missionId, nodeId })
      .pipe(map((ranking) => ({ rank: rankText(ranking, partyUId) })));
  // Stays empty until the card was reached and a party is known. It then names everything the
  // request depends on: mission 7, node 12 and party `u1` give `7 12 u1`, so another party gets a
  // key of its own.
  const key = partyUId && wasReached ? `${missionId} ${nodeId} ${partyUId}` : '';
  const { data, retry } = useAsyncData(key, load, { resetKey: level, changeKey: progressKey(level) });
  // A team has no rank in a leaderboard of users.
  if (chosen === 'team' && (!partyUId || data?.rank === noRank)) return null;
  // Undefined stands for a rank that is still pending, any other empty value for a failed request.
  // This check must come first, since `!data` is also true for undefined and would show the retry
  // icon during loading.
  if (data === undefined) return <Skeleton width="40%" height={20} />;
  if (!data) return <RetryIcon onRetry={retry} size={14} color={color} style={styles.again} />;
  // A person without a rank still gets this text, with `-` in place of the number. Only teams show
  // nothing in that case.
  return (
    <Text size="SmallSize" color={color} numberOfLines={1}>
      {`${data.rank}${t(wordsFor('mission_param_rank', !!chosen))}`}
    </Text>
  );
}

/**
 * The title keeps clear of the picture: with the band's padding of 12, its right margin of 68 ends
 * it 80 points from the edge. The picture covers the points from 12 to 68, which leaves a gap of
 * 12.
 */
const styles = StyleSheet.create({
  card: { borderRadius: 12, overflow: 'hidden', paddingBottom: 12, gap: 8 },
  // Grows with the card beside it, whose title may have two lines.
  band: { flexGrow: 1, minHeight: 90, padding: 12, gap: 2 },
  picture: { position: 'absolute', right: 12, top: 6 },
  title: { marginRight: 68 },
  again: { alignSelf: 'flex-start' },
  // Below the picture, since small phones have no room beside it.
  chip: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 'auto' },
  // Equally high in every tenant's font.
  scale: {
    minHeight: 18,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 12,
  },
  value: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  spacer: { width: 36 },
});
