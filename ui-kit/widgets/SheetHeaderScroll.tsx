import { createContext, type Ref, use } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, View } from 'react-native';

/** Tells a `BottomSheet` that a touch on its header scrolls something there, and doesn't move the sheet. */
export const HeaderTouch = createContext<(isTaken: boolean) => void>(() => undefined);

/** A scroll view for the header of a `BottomSheet`, where swipes and the mouse wheel would move the sheet. */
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
