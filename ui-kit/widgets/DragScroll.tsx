import { useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { ScrollLock } from '../useDrag';

/** Scrolls what holds things that can be dragged, and stands still meanwhile. */
export function DragScroll(props: ScrollViewProps) {
  const [isHeld, setHeld] = useState(false);
  return (
    <ScrollLock value={setHeld}>
      <ScrollView {...props} scrollEnabled={!isHeld} />
    </ScrollLock>
  );
}
