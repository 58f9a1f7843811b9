import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScreenSize } from '#/platform/screen';
import { useTheme } from '#/ui-kit/theme';
import { BottomSheet, type BottomSheetHandle } from '#/ui-kit/widgets/BottomSheet';

interface Props {
  pictures: ReactNode;
  /** What the mission is about. */
  about: ReactNode;
  header: ReactNode;
  children: ReactNode;
  onMove: () => void;
  ref?: Ref<BottomSheetHandle>;
}

const overlap = 12;
// So much holds the tabs, also in a low window or on a phone that lies on its side.
const minHeight = 300;

/** On a short phone there is no room for a ranking, unless the sheet is up and leaves out what the mission is about. */
export const isShort = (height: number): boolean => height < 650;

/** A mission's pictures, and over their lower edge the sheet with everything else. */
export function MissionSheet({ pictures, about, header, children, onMove, ref }: Props) {
  const { Space } = useTheme();
  const { width, height } = useScreenSize();
  const [isUp, setUp] = useState(false);
  const hidesAbout = isUp && isShort(height);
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
            {!hidesAbout && about}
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
