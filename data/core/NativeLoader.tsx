import type { ReactNode } from 'react';
import { Component } from 'react';
import { Provider } from 'react-redux';
import { onReturn } from '#/platform/appState';
import { hideLaunchScreen } from '#/platform/launchScreen';
import type { TransitionSource } from '#/platform/transitions';
import { afterTransition } from '#/platform/transitions';
import type { ComplexAction } from './actions';
import { ageOf } from './values/ageOf';
import { clearingRecords } from './clearing';
import type { ScreenStore } from './store/screenStore';
import { createScreenHandle } from './screenHandle';
import { staleTimeMs } from './store/queryCache';
import { setFocusedStore } from './store/useScreenStore';

interface ScreenNavigation {
  isFocused(): boolean;
  addListener(event: 'focus' | 'blur' | 'transitionEnd', listener: () => void): () => void;
  getState(): unknown;
  getParent?(): ScreenNavigation | undefined;
}

interface NavigatorState {
  type?: string;
  index?: number;
  routes?: readonly { key: string }[];
}

interface LoaderState {
  canRender: boolean;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any request
type AnyRequest = ComplexAction<any, any>;

const maxTransitionMs = 750;

const storesInUse = new WeakSet<ScreenStore>();

/**
 * Base class of screens:
 *
 *     export class Missions extends NativeLoader<ScreenProps<'Missions'>> {
 *       store = missionsStore;
 *       onOpen() { void this.store.sendRequest(loadMissions); }
 *       renderContent() { return <MissionsContent />; }
 *     }
 *
 * The content is rendered after the opening transition, or after 750 ms at the latest.
 *
 * The store outlives its screen, so the old data is visible at once when the screen is opened again. A screen that
 * `startsEmpty` or is open twice gets a store of its own for each opening. So use `this.store` in the class and
 * `useScreenStore` in components. Mutations go on after the screen is closed.
 */
export abstract class NativeLoader<P = object> extends Component<P, LoaderState> {
  isMount = false;
  state: LoaderState = { canRender: false };
  /** Provided to the components of this screen. */
  readonly store?: ScreenStore<never> | ScreenStore;
  /**
   * Set this if the screen is about one mission, quiz or colleague, so that it never shows the data of the last one.
   */
  protected readonly startsEmpty: boolean = false;
  /** Set this if the user plays or writes here, so that a refetch doesn't change the screen meanwhile. */
  protected readonly skipsRefetchOnFocus: boolean = false;
  private sharedStore?: ScreenStore;
  private isFocused = false;
  private focusedAt = 0;
  private isEntered = false;
  private tabOnFocus?: string;
  /** Called when the screen unmounts. */
  protected cleanups: (() => void)[] = [];

  /** When the screen opens, and when a link gives it other parameters. */
  onOpen?(): void;
  /** When the user comes from elsewhere, such as another tab, but not when a screen above this one is closed. */
  onEnter?(): void;
  /**
   * On every focus, also the first, and when a link gives the screen other parameters. Also when the user returns to
   * the app, or the device is online again, if the last focus was at least five minutes ago.
   */
  onFocus?(): void;
  onBlur?(): void;
  renderContent?(): ReactNode;

  private get navigation(): ScreenNavigation | undefined {
    return (this.props as { navigation?: ScreenNavigation }).navigation;
  }

  changeStatus(): void {
    if (this.isMount) this.setState({ canRender: true }, hideLaunchScreen);
  }

  componentDidMount(): void {
    this.isMount = true;
    this.acquireStore();
    this.onOpen?.();
    this.renderAfterTransition();
    this.listenForFocus();
  }

  componentDidUpdate(before: P): void {
    const paramsOf = (props: unknown) => (props as { route?: { params?: unknown } }).route?.params;
    if (paramsOf(before) === paramsOf(this.props)) return;
    if (this.startsEmpty) {
      this.releaseStore();
      this.acquireStore();
      this.forceUpdate();
    }
    this.onOpen?.();
    this.isEntered = false;
    if (this.isFocused) this.activate();
  }

  componentWillUnmount(): void {
    this.isMount = false;
    for (const stop of this.cleanups.splice(0)) stop();
    this.releaseStore();
  }

  private acquireStore(): void {
    const shared = this.store as ScreenStore | undefined;
    if (!shared) return;
    this.sharedStore = shared;
    if (this.startsEmpty || storesInUse.has(shared)) this.replaceStore(shared.createInstance());
    else storesInUse.add(shared);
    (this.store as ScreenStore).screen = createScreenHandle((this.props as { route?: { key?: string } }).route?.key);
  }

  private releaseStore(): void {
    const shared = this.sharedStore;
    if (!shared) return;
    (this.store as ScreenStore).screen?.close();
    if (this.store === shared) {
      storesInUse.delete(shared);
      shared.setFocused(false);
    } else {
      (this.store as ScreenStore).dispose();
      this.replaceStore(shared);
    }
  }

  private replaceStore(store: ScreenStore): void {
    (this as { store?: ScreenStore }).store = store;
  }

  private renderAfterTransition(): void {
    let isDone = false;
    const render = () => {
      if (isDone) return;
      isDone = true;
      clearTimeout(timer);
      this.changeStatus();
    };
    const timer = setTimeout(render, maxTransitionMs);
    this.cleanups.push(
      () => clearTimeout(timer),
      afterTransition(this.navigation as TransitionSource | undefined, render),
    );
  }

  /** Base classes override this to add what all of their screens do on focus. */
  protected handleFocus(): void {
    if (!this.isEntered) {
      this.isEntered = true;
      this.onEnter?.();
    }
    this.onFocus?.();
  }

  private activate(): void {
    const store = (this.store as ScreenStore | undefined) ?? null;
    this.focusedAt = Date.now();
    setFocusedStore(store);
    this.handleFocus();
    store?.setFocused(true, this.skipsRefetchOnFocus);
  }

  /** The focused tab around this screen. It stays the same while a screen lies above the tabs. */
  private focusedTab(): string | undefined {
    for (let around = this.navigation; around; around = around.getParent?.()) {
      const { type, index = 0, routes } = (around.getState() ?? {}) as NavigatorState;
      if (type === 'tab') return routes?.[index]?.key;
    }
    return undefined;
  }

  private listenForFocus(): void {
    const { navigation } = this;
    if (!navigation) return;
    const handleFocusEvent = () => {
      if (this.isFocused) return;
      this.isFocused = true;
      this.tabOnFocus = this.focusedTab();
      this.activate();
    };
    const handleReturn = () => {
      if (!this.isFocused || this.skipsRefetchOnFocus) return;
      if (ageOf(this.focusedAt) >= staleTimeMs) this.activate();
      // Data that could not be refetched the last time is still stale.
      else (this.store as ScreenStore | undefined)?.setFocused(true);
    };
    const handleBlurEvent = () => {
      this.isFocused = false;
      if (this.focusedTab() !== this.tabOnFocus) this.isEntered = false;
      (this.store as ScreenStore | undefined)?.setFocused(false);
      this.onBlur?.();
    };
    this.cleanups.push(
      navigation.addListener('focus', handleFocusEvent),
      navigation.addListener('blur', handleBlurEvent),
      onReturn(handleReturn),
    );
    // A lazily loaded screen mounts after React Navigation has sent its first `focus` event. In strict mode, which
    // mounts twice, only the second mount exists long enough for this timer.
    const timer = setTimeout(() => navigation.isFocused() && handleFocusEvent(), 0);
    this.cleanups.push(() => clearTimeout(timer));
  }

  renderAsync(content: ReactNode): ReactNode {
    return this.state.canRender && this.isMount ? content : null;
  }

  cleanData(store: Pick<ScreenStore, 'dispatch'>, actions: readonly AnyRequest[], name: string): void {
    for (const record of clearingRecords(actions, name)) store.dispatch(record);
  }

  render(): ReactNode {
    const content = this.renderContent?.() ?? null;
    return this.renderAsync(this.store ? <Provider store={this.store as ScreenStore}>{content}</Provider> : content);
  }
}
