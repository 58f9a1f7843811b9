import { createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { lockKeyboard } from '#/platform/keyboardLock';
import { useDialogOpen } from '../dialog/show';
import { OverScreen } from './OverScreen';

interface Area {
  /** Renders content over the area, in place of the owner's last one. Null removes it. */
  setOverlay: (owner: object, content: ReactNode) => void;
  view: () => ViewInstance | null;
}

const AreaContext = createContext<Area | null>(null);

/** Limits a `ScreenOverlay` inside it to this area, so that the tab bar beside it stays usable. */
export function ScreenArea({ children }: { children: ReactNode }) {
  const view = useRef<ViewInstance>(null);
  const [layers, setLayers] = useState<ReadonlyMap<object, ReactNode>>(new Map());
  const [area] = useState<Area>(() => ({
    setOverlay: (owner, content) =>
      setLayers((before) => {
        const after = new Map(before);
        if (content) after.set(owner, content);
        else after.delete(owner);
        return after;
      }),
    view: () => view.current,
  }));
  return (
    <View ref={view} style={styles.area}>
      <AreaContext value={area}>{children}</AreaContext>
      {[...layers.values()].map((layer, index) => (
        <View key={index} style={styles.layer}>
          {layer}
        </View>
      ))}
    </View>
  );
}

/** Covers the screen and blocks presses and the keyboard there. A dialog above the screen stays usable. */
export function ScreenOverlay({ children }: { children: ReactNode }) {
  const area = use(AreaContext);
  const [owner] = useState(() => ({}));
  const isDialogOpen = useDialogOpen();
  useEffect(() => (isDialogOpen ? undefined : lockKeyboard(() => area?.view())), [area, isDialogOpen]);
  useLayoutEffect(() => area?.setOverlay(owner, children), [area, owner, children]);
  useLayoutEffect(() => () => area?.setOverlay(owner, null), [area, owner]);
  return area || isDialogOpen ? null : <OverScreen>{children}</OverScreen>;
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, zIndex: 100 },
});
