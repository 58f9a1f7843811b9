import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { myMechanicConst } from '#/data/mechanic';
import type { HomeState } from '../homeSlices';
import { useScreenSize } from '#/platform/screen';
import { useChosen } from '#/shell/manager/shown';
import { Shimmer } from '#/ui-kit/base';
import { useRetry } from '#/ui-kit/failedLoad';
import { useTenant } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { hasActionStatuses } from '#/data/core';
import { LevelCard } from './LevelCard';
import { levelCards } from './levelCards';
import { MissionsEmpty } from './MissionsEmpty';

const loads = [
  myMechanicConst.LoadMissionParam,
  myMechanicConst.LoadUserMissionParam,
  myMechanicConst.LoadMissionsExpandParam,
  myMechanicConst.LoadUserMissionsExpandParam,
];

/** Every level of the missions that the tenant puts on the home page, side by side. */
export function LevelStrip() {
  const { width } = useScreenSize();
  const { hasLastMissionFirst } = useTenant();
  const isTeam = useChosen() === 'team';
  const paramMission = useSelector(({ currentInfo }: HomeState) => (isTeam ? null : currentInfo.paramMission));
  const paramMissions = useSelector(({ currentInfo }: HomeState) => currentInfo.paramMissions);
  const shownUId = useSelector(({ currentInfo }: HomeState) => currentInfo.user?.PartyUId);
  const isLoading = useSelector(({ currentInfo }: HomeState) => hasActionStatuses(currentInfo.actionStatuses, loads));
  const retry = useRetry<HomeState>('currentInfo', loads);
  const cards = useMemo(
    () => levelCards({ paramMission, paramMissions }, hasLastMissionFirst),
    [paramMission, paramMissions, hasLastMissionFirst],
  );

  if (cards.length === 0) {
    // Whoever has no missions need not wait for them again each time they come back.
    const isFirstLoad = isLoading && !paramMissions;
    return (
      <View style={styles.place}>
        {isFirstLoad ? <Shimmer height={166} radius={12} /> : retry ? <LoadFailure onRetry={retry} /> : <MissionsEmpty />}
      </View>
    );
  }
  const isAlone = cards.length === 1;
  const cardWidth = width - (isAlone ? 40 : 60);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={[styles.cards, isAlone && styles.lone]}
    >
      {cards.map(({ key, ...card }) => (
        <LevelCard key={key} {...card} width={cardWidth} partyUId={card.mission.Stat?.PartyUId ?? (isTeam ? null : shownUId)} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // As high as a card.
  place: { minHeight: 176, paddingHorizontal: 16, justifyContent: 'center' },
  strip: { flexGrow: 0 },
  cards: { gap: 10, paddingHorizontal: 16, paddingVertical: 5 },
  lone: { paddingHorizontal: 20 },
});
