import { createContext, type Ref, use } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, View } from 'react-native';

/** Tells a `BottomSheet` that a touch on its header scrolls something there, and doesn't move the sheet. */
export const HeaderScrollContext = createContext<(isScrolling: boolean) => void>(() => undefined);

/** A scroll view for the header of a `BottomSheet`, where swipes and the mouse wheel would move the sheet. */
export function SheetHeaderScroll({
  scrollEnabled = true,
  ...props
}: ScrollViewProps & { ref?: Ref<ScrollViewInstance> }) {
  const setScrolling = use(HeaderScrollContext);
  const touchProps = scrollEnabled && {
    onTouchStart: () => setScrolling(true),
    onTouchEnd: () => setScrolling(false),
    onTouchCancel: () => setScrolling(false),
    onWheel: (event: { stopPropagation(): void }) => event.stopPropagation(),
  };
  return (
    <View {...touchProps}>
      <ScrollView nestedScrollEnabled scrollEnabled={scrollEnabled} {...props} />
    </View>
  );
}
