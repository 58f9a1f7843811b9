import { StyleSheet, View } from 'react-native';
import type { Mission } from '../../data/records';
import { Text } from '../base';
import { rankOf } from '../leaderboard/arrangeRows';
import { NeighbourCells } from '../leaderboard/NeighbourCells';
import type { Neighbours } from '../leaderboard/neighboursOf';
import { shortPeriodText, shortTimeLeft } from '../missions/missionTimes';
import { t } from '../texts';
import { ValueRow } from './ValueRow';

interface NeighbourStripProps {
  mission: Mission;
  neighbours: Neighbours;
  showEarned?: boolean;
  defaultImageUri?: string;
}

/** A race without a finishing line: who has to be overtaken next, and who follows. */
export function NeighbourStrip({ mission, neighbours, showEarned = false, defaultImageUri }: NeighbourStripProps) {
  const rank = rankOf(neighbours.own, showEarned);
  return (
    <View style={styles.strip}>
      <NeighbourCells
        neighbours={neighbours}
        showEarned={showEarned}
        defaultImageUri={defaultImageUri}
        drawValue={(row, isOwn) => <ValueRow values={row.ValueInfos} showEarned={showEarned} isBold={isOwn} />}
      />
      <View style={styles.info}>
        <Text size="MinSize" color="PrimaryDarkColor" numberOfLines={1} style={styles.side}>
          {shortPeriodText(mission)}
        </Text>
        <Text size="SmallSize" weight="700" align="center" numberOfLines={1} style={styles.centre}>
          {rank > -1 ? `${t('mission_param_now')} ${rank}${t('mission_param_rank')}` : ''}
        </Text>
        <Text size="MinSize" color="PrimaryDarkColor" align="right" numberOfLines={1} style={styles.side}>
          {shortTimeLeft(mission)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flex: 1, paddingTop: 4, justifyContent: 'space-between' },
  info: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 0.85 },
  centre: { flex: 1.3 },
});
