import { useState } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { ScrollLock } from '../useDrag';

/** A scroll view that doesn't scroll while a view inside it is dragged with `useDrag`. */
export function DragScroll(props: ScrollViewProps) {
  const [isLocked, setLocked] = useState(false);
  return (
    <ScrollLock value={setLocked}>
      <ScrollView {...props} scrollEnabled={!isLocked} />
    </ScrollLock>
  );
}
