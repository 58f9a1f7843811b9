import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import {
  Component,
  createContext,
  type ReactNode,
  type RefObject,
  use,
  useCallback,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type HostInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { ReactReduxContext } from 'react-redux';
import { focusControl } from '#/platform/focus.native';
import { LoadStatusContext } from '../loadStatus';
import { focusedRouteKey } from '../navigation';
import type { LayerHostProps } from './LayerHost';
import { ReaderFocusContext } from './ReaderFocusContext';
import { inertWhen } from './inertWhen';

interface Layer {
  content: ReactNode;
  /** False while it fades out. */
  isOpen: boolean;
}
type ShowLayer = (id: string, layer: Layer | null) => void;

const HostContext = createContext<ShowLayer>(() => undefined);

/** Renders the app's screens, and above them the children of each `AboveScreens`, in the order of opening. */
export function LayerHost({ children }: LayerHostProps) {
  const [layers, setLayers] = useState<ReadonlyMap<string, Layer>>(new Map());
  const showLayer = useCallback<ShowLayer>(
    (id, layer) =>
      setLayers((before) => {
        const after = new Map(before);
        // A layer that reopens goes to the top.
        if (!layer || (layer.isOpen && !before.get(id)?.isOpen)) after.delete(id);
        if (layer) after.set(id, layer);
        return after;
      }),
    [],
  );
  const topId = [...layers].findLast(([, { isOpen }]) => isOpen)?.[0];
  return (
    <HostContext value={showLayer}>
      <Level isOpen isTop={!topId}>
        {children}
      </Level>
      {[...layers].map(([id, { content, isOpen }]) => (
        <Level key={id} isOpen={isOpen} isTop={id === topId} isLayer>
          {content}
        </Level>
      ))}
    </HostContext>
  );
}

interface LevelProps {
  isOpen: boolean;
  /** Only the top level reacts to touches and screen readers. */
  isTop: boolean;
  isLayer?: boolean;
  children: ReactNode;
}

function Level({ isOpen, isTop, isLayer, children }: LevelProps) {
  const view = useRef<ViewInstance>(null);
  const setReaderFocus = useReaderFocus(view, { isOpen, isTop, isLayer });
  return (
    <View
      ref={view}
      // A native view from the start. Without one, Android would draw the screens' shadows above layers.
      collapsable={false}
      pointerEvents={isTop ? 'auto' : 'none'}
      // TalkBack looks for the first control in here only if the view itself counts.
      importantForAccessibility="yes"
      {...inertWhen(!isTop)}
      style={isLayer ? StyleSheet.absoluteFill : styles.screens}
    >
      <ReaderFocusContext value={setReaderFocus}>{children}</ReaderFocusContext>
    </View>
  );
}

/** Moves a screen reader into a layer that opens, and back to the control that was pressed when the layer closes. */
function useReaderFocus(
  view: RefObject<ViewInstance | null>,
  { isOpen, isTop, isLayer }: Omit<LevelProps, 'children'>,
) {
  const target = useRef<{ control: HostInstance; routeKey?: string }>(null);
  useEffect(() => {
    target.current = null;
  }, [isOpen]);

  const wasCovered = useRef(isLayer);
  useEffect(() => {
    if (!isTop) wasCovered.current = true;
    if (!isTop || !wasCovered.current) return undefined;
    // The native views change at the end of the current task.
    const timer = setTimeout(() => {
      const { control, routeKey } = target.current ?? {};
      focusControl(control?.isConnected && routeKey === focusedRouteKey() ? control : view.current);
    });
    return () => clearTimeout(timer);
  }, [isTop, view]);

  return useCallback((control: HostInstance) => void (target.current = { control, routeKey: focusedRouteKey() }), []);
}

interface AboveScreensProps {
  isOpen?: boolean;
  children: ReactNode;
}

/** Renders its children in the `LayerHost`. Of the contexts around it, they get those that layers use. */
export function AboveScreens({ isOpen = true, children }: AboveScreensProps) {
  const id = useId();
  const showLayer = use(HostContext);
  const store = use(ReactReduxContext);
  const navigation = use(NavigationContext);
  const route = use(NavigationRouteContext);
  const loadStatus = use(LoadStatusContext);
  const [failure, setFailure] = useState<{ error: unknown } | null>(null);
  // Throw it here, for the error boundary around the owner. Otherwise, the one around the whole app would catch it.
  if (failure) throw failure.error;

  const content = (
    <ErrorCatcher onError={(error) => setFailure({ error })}>
      <ReactReduxContext value={store}>
        <NavigationContext value={navigation}>
          <NavigationRouteContext value={route}>
            <LoadStatusContext value={loadStatus}>{children}</LoadStatusContext>
          </NavigationRouteContext>
        </NavigationContext>
      </ReactReduxContext>
    </ErrorCatcher>
  );
  useLayoutEffect(() => showLayer(id, { content, isOpen }));
  useLayoutEffect(() => () => showLayer(id, null), [id, showLayer]);
  return null;
}

interface ErrorCatcherProps {
  onError: (error: unknown) => void;
  children: ReactNode;
}

class ErrorCatcher extends Component<ErrorCatcherProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    this.props.onError(error);
  }

  override render() {
    return !this.state.hasFailed && this.props.children;
  }
}

const styles = StyleSheet.create({ screens: { flex: 1 } });
