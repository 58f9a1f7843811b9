import { StyleSheet, View } from 'react-native';
import { MissionStatus } from '#/data/mechanic';
import type { Mission } from '#/data/records';
import { Icon } from '#/ui-kit/base';
import { isClosed } from './missionRules';

/** Marks the picture of a mission that is closed or waits for approval. */
export function StatusBadge({ mission }: { mission: Pick<Mission, 'Status'> }) {
  if (mission.Status === MissionStatus.Continue) return null;
  return (
    <View style={styles.badge} pointerEvents="none">
      <Icon outline={isClosed(mission) ? 'check-circle-outline' : 'timer-outline'} size={20} color="#FFFFFF" />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 12,
    right: 12,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#585858',
  },
});
