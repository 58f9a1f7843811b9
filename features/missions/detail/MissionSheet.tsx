import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useTheme } from '#/ui-kit/theme';
import { BottomSheet, type BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';

interface Props {
  pictures: ReactNode;
  header: ReactNode;
  children: ReactNode;
  onMove: () => void;
  ref?: Ref<BottomSheetHandle>;
}

const overlap = 12;
const lowest = 200;

/** A mission's pictures, and over their lower edge the sheet with everything else. */
export function MissionSheet({ pictures, header, children, onMove, ref }: Props) {
  const { Space } = useTheme();
  const { width } = useScreenSize();
  const restHeight = (area: number) => {
    const below = area - width * 0.34 + overlap;
    return below > 0 ? below : area - lowest;
  };
  return (
    <View style={styles.page}>
      {pictures}
      <BottomSheet
        ref={ref}
        restHeight={restHeight}
        onMove={onMove}
        header={<View style={{ paddingHorizontal: Space.Standard }}>{header}</View>}
      >
        {children}
      </BottomSheet>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden' } });
