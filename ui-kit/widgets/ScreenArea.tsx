import { createContext, type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { lockKeyboard } from '#/platform/keyboardLock';
import { useDialogOpen } from '../dialog/show';
import { OverScreen } from './OverScreen';

interface Area {
  /** Draws something over the area, in place of what the same owner has drawn before. */
  draw: (owner: object, content: ReactNode) => void;
  view: () => ViewInstance | null;
}

const AreaContext = createContext<Area | null>(null);

/** Around each page beside which something must stay in reach, such as the tabs. */
export function ScreenArea({ children }: { children: ReactNode }) {
  const view = useRef<ViewInstance>(null);
  const [layers, setLayers] = useState<ReadonlyMap<object, ReactNode>>(new Map());
  const [area] = useState<Area>(() => ({
    draw: (owner, content) =>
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

/** Lies over the whole page, and lets nobody use it meanwhile. A dialog over that page can be read and answered. */
export function ScreenOverlay({ children }: { children: ReactNode }) {
  const area = use(AreaContext);
  const [owner] = useState(() => ({}));
  const isBehind = useDialogOpen();
  useEffect(() => (isBehind ? undefined : lockKeyboard(() => area?.view())), [area, isBehind]);
  useLayoutEffect(() => area?.draw(owner, children), [area, owner, children]);
  useLayoutEffect(() => () => area?.draw(owner, null), [area, owner]);
  return area || isBehind ? null : <OverScreen>{children}</OverScreen>;
}

const styles = StyleSheet.create({
  area: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, zIndex: 100 },
});
