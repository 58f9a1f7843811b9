import { StyleSheet, View } from 'react-native';
import type { LeaderboardEntry, Mission } from '../../data/records';
import { Text } from '../base';
import { rankOf } from '../leaderboard/arrangeRows';
import type { Neighbours } from '../missions/levels/taskValues';
import { UserImage } from '../people/UserImage';
import { t } from '../texts';
import { useTheme } from '../theme';
import { shortPeriodText, timeLeftText } from './missionTime';
import { ValueRow } from './ValueRow';

interface NeighbourStripProps {
  mission: Mission;
  neighbours: Neighbours;
  showEarned?: boolean;
  defaultImageUri?: string;
}

/** A race without a finishing line: who has to be overtaken next, and who follows. */
export function NeighbourStrip({ mission, neighbours, showEarned = false, defaultImageUri }: NeighbourStripProps) {
  const { Colors } = useTheme();
  const { own, ahead, behind } = neighbours;
  const rank = rankOf(own, showEarned);
  return (
    <View style={styles.strip}>
      <View style={styles.row}>
        {behind && <Neighbour entry={behind} showEarned={showEarned} />}
        <View style={styles.cell}>
          <UserImage
            imageUrl={own.Party?.ImageUrl}
            defaultImageUri={defaultImageUri}
            size={40}
            style={{ borderWidth: 2, borderColor: Colors.PrimaryDarkColor }}
          />
          <View style={[styles.connector, { backgroundColor: Colors.PrimaryDarkColor }]} />
          <RankBubble entry={own} isInverted />
          <ValueRow values={own.ValueInfos} showEarned={showEarned} isBold />
        </View>
        {ahead && <Neighbour entry={ahead} showEarned={showEarned} />}
      </View>
      <View style={styles.info}>
        <Text size="MinSize" color="PrimaryDarkColor" numberOfLines={1} style={styles.side}>
          {shortPeriodText(mission)}
        </Text>
        <Text size="SmallSize" weight="700" align="center" numberOfLines={1} style={styles.centre}>
          {rank > -1 ? `${t('mission_param_now')} ${rank}${t('mission_param_rank')}` : ''}
        </Text>
        <Text size="MinSize" color="PrimaryDarkColor" align="right" numberOfLines={1} style={styles.side}>
          {timeLeftText(mission)}
        </Text>
      </View>
    </View>
  );
}

function Neighbour({ entry, showEarned }: { entry: LeaderboardEntry; showEarned: boolean }) {
  return (
    <View style={styles.cell}>
      <RankBubble entry={entry} />
      <ValueRow values={entry.ValueInfos} showEarned={showEarned} />
    </View>
  );
}

function RankBubble({ entry, isInverted = false }: { entry: LeaderboardEntry; isInverted?: boolean }) {
  const { Colors, Elevation } = useTheme();
  const [fill, ink] = isInverted
    ? [Colors.PrimaryDarkColor, Colors.DefaultBackground]
    : [Colors.DefaultBackground, Colors.PrimaryDarkColor];
  return (
    <View style={styles.ring}>
      <View style={[styles.bubble, Elevation.Level2, { backgroundColor: fill }]}>
        <Text size="SmallSize" weight="700" color={ink}>
          {`${rankOf(entry) > -1 ? rankOf(entry) : '-'}.`}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flex: 1, paddingTop: 4, justifyContent: 'space-between' },
  row: { flexDirection: 'row', alignItems: 'flex-end' },
  cell: { flex: 1, alignItems: 'center', gap: 2 },
  connector: { width: 2, height: 12, marginVertical: -2 },
  ring: { padding: 4, borderRadius: 50, backgroundColor: 'rgba(150, 150, 150, .2)' },
  bubble: { minWidth: 25, height: 25, paddingHorizontal: 6, borderRadius: 50, alignItems: 'center', justifyContent: 'center' },
  info: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 0.85 },
  centre: { flex: 1.3 },
});
