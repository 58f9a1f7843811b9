import { useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { ScrollLock } from '../useDrag';

/** A scroll view that doesn't scroll while a view inside it is dragged with `useDrag`. */
export function DragScroll(props: ScrollViewProps) {
  const [isHeld, setHeld] = useState(false);
  return (
    <ScrollLock value={setHeld}>
      <ScrollView {...props} scrollEnabled={!isHeld} />
    </ScrollLock>
  );
}
