import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useTheme } from '#/ui-kit/theme';
import { BottomSheet, type BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';
import { useVisibleHeight } from '#/ui-kit/widgets/SafeAreaBottom';

interface Props {
  pictures: ReactNode;
  /** The description. Short phones hide it while the sheet is expanded. */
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
  const hidesInfo = isUp && (height < shortHeight || (isRanking && needsWholeSheet));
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
