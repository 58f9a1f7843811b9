import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameId } from '#/data/core';
import type { Chapter, Id, Mission } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image, List, type ListRef, preloadImages, Skeleton } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useTimer } from '#/ui-kit/useTimer';
import { currentMission, missionState } from '../journeyRules';
import { MapMission } from './MapMission';

export interface JourneyDetailProps {
  chapterDetail: Chapter | null;
  isLoading?: boolean;
  /** Only called for missions that the user has reached. */
  onClickItem: (mission: Mission) => void;
}

// Long enough to read two sentences.
const tipMs = 6000;

/** The map of a chapter. It scrolls to the current mission. */
export function JourneyDetail({ chapterDetail: chapter, isLoading, onClickItem }: JourneyDetailProps) {
  const { width, height } = useScreenSize();
  const missions = chapter?.PartyMissions ?? none;
  const current = currentMission(chapter);
  const list = useMoveTo(missions, current);
  const [lockedId, setLockedId] = useState<Id | null>(null);
  const tip = useTimer();

  useEffect(() => {
    const pictures = missions.flatMap(({ Media }) => Media ?? []).filter(({ MediaType }) => MediaType === 'IMG');
    const addresses = pictures.flatMap(({ MediaUrl }) => MediaUrl || []);
    if (addresses.length) preloadImages(addresses);
  }, [missions]);

  const press = (mission: Mission) => {
    if (missionState(mission, current) !== 'WTG') {
      onClickItem(mission);
      return;
    }
    setLockedId(mission.MissionId);
    tip.start(() => setLockedId(null), tipMs);
  };
  const cover = missions.length > 0 ? chapter?.MediaUrl : null;
  return (
    <List
      ref={list}
      items={missions}
      keyExtractor={({ MissionId }) => MissionId}
      renderItem={({ item: mission }) => (
        <MapMission
          mission={mission}
          state={missionState(mission, current)}
          showsTip={isSameId(mission.MissionId, lockedId)}
          onPress={press}
        />
      )}
      isLoading={isLoading}
      loading={<Skeleton height={height} radius={0} />}
      header={
        isLoading ? null : cover ? (
          <Image source={cover} mode="mobile" style={{ width, height: width * 0.6 }} />
        ) : (
          <View style={{ height: width * 0.6 }} />
        )
      }
      style={styles.map}
    />
  );
}

const none: readonly Mission[] = [];

const settlingMs = 400;

/** Scrolls to the current mission, once per opening of the map. */
function useMoveTo(missions: readonly Mission[], current: Mission | undefined) {
  const list = useRef<ListRef<Mission>>(null);
  const hasMoved = useRef(false);
  const timer = useTimer();
  const index = missions.findIndex((mission) => mission === current);
  useEffect(() => {
    if (hasMoved.current || missions.length < 2) return;
    timer.start(() => {
      hasMoved.current = true;
      void list.current?.scrollToIndex({ index, animated: true, viewPosition: 0.5 });
    }, settlingMs);
  }, [missions.length, index, timer]);
  return list;
}

export const createCurrentUserJourneyDetail = connectSlice(JourneyDetail, ['chapterDetail']);

const styles = StyleSheet.create({
  map: { flex: 1 },
});
