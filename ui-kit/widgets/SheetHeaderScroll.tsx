import { createContext, type Ref, use } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, View } from 'react-native';

/** Tells the sheet that a finger on its header is not meant for it. */
export const HeaderTouch = createContext<(isTaken: boolean) => void>(() => undefined);

/** Scrolls within the header of a sheet, where a finger or a wheel would otherwise move the sheet. */
export function SheetHeaderScroll({
  scrollEnabled = true,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) {
  const take = use(HeaderTouch);
  const taking = scrollEnabled && {
    onTouchStart: () => take(true),
    onTouchEnd: () => take(false),
    onTouchCancel: () => take(false),
    onWheel: (event: { stopPropagation(): void }) => event.stopPropagation(),
  };
  return (
    <View {...taking}>
      <ScrollView nestedScrollEnabled scrollEnabled={scrollEnabled} {...props} />
    </View>
  );
}
