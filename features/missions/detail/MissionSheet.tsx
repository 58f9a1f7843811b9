import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useTheme } from '#/ui-kit/theme';
import { BottomSheet, type BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';
import { useVisibleHeight } from '#/ui-kit/widgets/SafeAreaBottom';

interface Props {
  pictures: ReactNode;
  /** The description. While the sheet is expanded, short phones hide it, and most others for a leaderboard. */
  info: ReactNode;
  isRanking: boolean;
  header: ReactNode;
  children: ReactNode;
  onMove: () => void;
  ref?: Ref<BottomSheetHandle>;
}

const overlap = 12;
// Enough for the tabs, also in a low window or in landscape.
const minHeight = 300;

/** True if a leaderboard only fits while the sheet is expanded and hides the description. */
export const useNeedsWholeSheet = (): boolean => useVisibleHeight() < 770;
/** On shorter phones, the other tabs need the space of the description, too. */
const shortHeight = 650;

/** A mission's pictures, and a sheet over their lower edge with everything else. */
export function MissionSheet({ pictures, info, isRanking, header, children, onMove, ref }: Props) {
  const { Space } = useTheme();
  const { width, height } = useScreenSize();
  const [isUp, setUp] = useState(false);
  const needsWholeSheet = useNeedsWholeSheet();
  const [hidesInfo, setHidesInfo] = useState(false);
  // Once hidden, the description stays away until the sheet is lowered, or the tabs would jump under the finger.
  const shouldHideInfo = isUp && (hidesInfo || height < shortHeight || (isRanking && needsWholeSheet));
  if (shouldHideInfo !== hidesInfo) setHidesInfo(shouldHideInfo);
  const restHeight = (area: number) => Math.max(area - width * 0.34 + overlap, Math.min(area, minHeight));
  return (
    <View style={styles.screen}>
      {pictures}
      <BottomSheet
        ref={ref}
        restHeight={restHeight}
        onMove={(isFull) => {
          setUp(isFull);
          onMove();
        }}
        header={
          <View style={{ paddingHorizontal: Space.Standard }}>
            {!hidesInfo && info}
            {header}
          </View>
        }
      >
        {children}
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
