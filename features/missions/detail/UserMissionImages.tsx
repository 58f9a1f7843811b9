/*
 * Draws the pictures across the full width of the screen, as a carousel with dots if there are
 * several and as a plain image otherwise. The mission comes from the store's `missionDetail`;
 * until it has loaded, the box is already there at its final size, so nothing moves when the
 * pictures arrive.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Mission } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Image } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { Carousel } from '#/ui-kit/widgets/Carousel';
import { PageDots } from '#/ui-kit/widgets/PageDots';
import { StatusBadge } from '../StatusBadge';

export interface UserMissionImagesProps {
  missionInfo?: Mission | null;
  /** Shows only the first picture, whatever its `MediaAttribute`. */
  showLeaderboardImage?: boolean;
}

/** A mission's pictures, at the top of its screen. */
export function UserMissionImages({ missionInfo, showLeaderboardImage }: UserMissionImagesProps) {
  const { width } = useScreenSize();
  const media = missionInfo?.Media ?? [];
  // By default, only media without a `MediaAttribute` are shown. `showLeaderboardImage` skips this
  // filter and also leaves out the status badge.
  const shown = showLeaderboardImage ? media.slice(0, 1) : media.filter(({ MediaAttribute }) => !MediaAttribute);
  // Entries without an address become an empty list, which `flatMap` drops. Three media of which
  // one has no `MediaUrl` give two addresses, so the carousel has no blank page.
  const addresses = shown.flatMap(({ MediaUrl }) => MediaUrl ?? []);
  // A width of 400 gives a height of 136. `MissionSheet` uses the same factor to place the sheet
  // over the lower edge, so change both together.
  const size = { width, height: width * 0.34 };

  return (
    <View style={[styles.box, size]}>
      {addresses.length > 1 ? (
        <Gallery addresses={addresses} size={size} />
      ) : (
        <Image source={addresses[0]} priority="high" style={size} />
      )}
      {!showLeaderboardImage && missionInfo?.Status && <StatusBadge mission={missionInfo} />}
    </View>
  );
}

interface GalleryProps {
  addresses: string[];
  size: { width: number; height: number };
}

/**
 * Separate from the parent so that the page state exists only when there are several pictures. The
 * carousel reports each new page, and the dots follow.
 */
function Gallery({ addresses, size }: GalleryProps) {
  const [active, setActive] = useState(0);
  return (
    <>
      <Carousel
        items={addresses}
        keyExtractor={(address) => address}
        renderItem={({ item: address }) => <Image source={address} priority="high" style={size} />}
        pageWidth={size.width}
        onSnap={setActive}
      />
      <PageDots count={addresses.length} activeIndex={active} style={styles.dots} />
    </>
  );
}

export const createMissionImage = connectSlice(UserMissionImages, { missionInfo: 'missionDetail' });

const styles = StyleSheet.create({
  box: { alignSelf: 'center', overflow: 'hidden' },
  // Above the sheet that covers the picture's lower edge. The background keeps the dots visible on any picture.
  dots: {
    position: 'absolute',
    bottom: 18,
    alignSelf: 'center',
    height: 18,
    gap: 12,
    paddingHorizontal: 10,
    borderRadius: 9,
    backgroundColor: '#FFFFFFCC',
    pointerEvents: 'none',
  },
});
