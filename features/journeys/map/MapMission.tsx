import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { useFontScale, useScreenSize } from '#/platform/screen';
import { Lottie } from '#/ui-kit/animations';
import { Icon, Image, Text, Touchable } from '#/ui-kit/base';
import { t } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { Announce } from '#/ui-kit/widgets/Announce';
import { doneGreen } from '#/features/missions/DoneMark';
import type { MissionState } from '../journeyRules';
import { hereAnimation } from './hereAnimation';
import { LockedCamp } from './LockedCamp';

interface MapMissionProps {
  mission: Mission;
  state: MissionState;
  /** Shows why the mission can't be opened yet. */
  showsTip: boolean;
  onPress: (mission: Mission) => void;
}

const stateTexts = {
  CON: 'journey_mission_here',
  WTG: 'journey_mission_lock_title',
  FIN: 'journey_mission_done',
} as const;

/** A part of the map. An icon shows the mission's state, unless it has a picture for each state. */
export const MapMission = memo(function MapMission({ mission, state, showsTip, onPress }: MapMissionProps) {
  const { width } = useScreenSize();
  const media = mission.Media ?? [];
  const hasStates = media.length > 1;
  const pictureFor = (attribute: string) => media.find(({ MediaAttribute }) => MediaAttribute === attribute)?.MediaUrl;
  const pictures = hasStates ? [pictureFor('Background'), pictureFor(state)] : [media[0]?.MediaUrl];
  return (
    <Touchable
      aria-label={mission.Name}
      labelSuffix={t(stateTexts[state])}
      activeOpacity={1}
      onPress={() => onPress(mission)}
      // Keep the focus ring inside: the next part of the map would cover it.
      style={{ width, height: width * (hasStates ? 0.5 : 0.7), outlineOffset: -4 }}
    >
      {pictures.map(
        (address, index) =>
          !!address && (
            <Image
              key={index}
              source={address}
              priority="high"
              placeholder={index > 0 && <View />}
              style={styles.ground}
            />
          ),
      )}
      {!hasStates && <StateMark state={state} />}
      {state === 'WTG' && showsTip && <LockTip />}
    </Touchable>
  );
});

function StateMark({ state }: { state: MissionState }) {
  const { Colors } = useTheme();
  const { width } = useScreenSize();
  if (state === 'CON') {
    return (
      <View style={styles.here}>
        <Lottie source={hereAnimation} autoPlay style={styles.animation} />
      </View>
    );
  }
  if (state === 'FIN') {
    return (
      <View style={[styles.done, { left: width / 2 - 50, backgroundColor: Colors.DefaultBackground }]}>
        <Icon name="check-circle" size={52} color={doneGreen} />
      </View>
    );
  }
  return (
    <View style={[styles.locked, { left: width / 2 - 40 }]}>
      <LockedCamp />
    </View>
  );
}

function LockTip() {
  const { Colors, Elevation } = useTheme();
  const size = { width: 200 * useFontScale() };
  return (
    <View
      pointerEvents="none"
      style={[styles.tip, size, Elevation.Level4, { backgroundColor: Colors.DefaultBackground }]}
    >
      <View style={[styles.badge, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        <Icon outline="alert-circle-outline" size={20} color="AccentColor" />
      </View>
      <View style={[styles.divider, { backgroundColor: Colors.GrayBackground }]} />
      <Announce>{`${t('journey_mission_lock_title')}. ${t('journey_mission_lock_description')}`}</Announce>
      <View style={styles.words}>
        <Text text="journey_mission_lock_title" size="SmallSize" weight="700" />
        <Text text="journey_mission_lock_description" size="SmallSize" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, zIndex: -1 },
  here: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  animation: { width: 50 },
  done: {
    position: 'absolute',
    top: '12%',
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
  },
  locked: { position: 'absolute', top: '15%', width: 60, alignItems: 'center' },
  tip: {
    position: 'absolute',
    bottom: 8,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderRadius: 10,
  },
  badge: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  divider: { width: 1, alignSelf: 'stretch' },
  words: { flex: 1, gap: 2 },
});
