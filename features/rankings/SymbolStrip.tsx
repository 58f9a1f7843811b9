/*
 * Loads the symbols of one party and draws each as a picture with its count. If the load yields no
 * result, `onEmpty` tells the parent instead.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserReward } from '#/data/records';
import { Image, Text } from '#/ui-kit/base';
import { loadSymbols } from './loadParty';

/** The symbols that a user has collected, with the number of each. */
export function SymbolStrip({ partyUId, onEmpty }: { partyUId: string; onEmpty: () => void }) {
  const [symbols, setSymbols] = useState<readonly UserReward[]>([]);
  useEffect(() => {
    // Belongs to a single run of the effect. After a change of `partyUId` or an unmount, the late
    // answer of the old run is dropped, so it can neither replace newer symbols nor call
    // `onEmpty`.
    let isCurrent = true;
    void loadSymbols(partyUId).then((found) => {
      if (!isCurrent) return;
      if (found) setSymbols(found);
      else onEmpty();
    });
    // `void` turns the value of the assignment into undefined.
    return () => void (isCurrent = false);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- load once per party, although `onEmpty` changes
  }, [partyUId]);
  // The index keeps the keys unique when a `RewardUId` occurs twice.
  return (
    <View style={styles.strip}>
      {symbols.map(({ RewardUId, ImageUrl, ChildrenInfo }, index) => (
        <View key={`${RewardUId}_${index}`} style={styles.symbol}>
          <Image source={ImageUrl} contentFit="contain" style={styles.picture} />
          <Text size="SmallSize">{ChildrenInfo?.Count ?? 0}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', minHeight: 40, padding: 8 },
  symbol: { minWidth: 60, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  picture: { width: 24, height: 24 },
});
