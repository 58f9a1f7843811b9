import type { ReactNode } from 'react';
import { Component } from 'react';
import { Provider } from 'react-redux';
import { onAppStateChange } from '#/platform/appState';
import { hideLaunchScreen } from '#/platform/launchScreen';
import type { TransitionSource } from '#/platform/transitions';
import { afterTransition } from '#/platform/transitions';
import type { ComplexAction } from './actions';
import { ageOf } from './ageOf';
import { clearingRecords } from './clearing';
import type { ScreenStore } from './createScreenStore';
import { createScreenHandle } from './screenHandle';
import { staleTimeMs } from './queryCache';
import { setFocusedStore } from './useScreenStore';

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
 * Base of screens. A screen names its store, says what happens on focus and what it draws:
 *
 *     export class Missions extends NativeLoader<ScreenProps<'Missions'>> {
 *       store = missionsStore;
 *       onOpen() { this.store.ask(loadMissions); }
 *       renderContent() { return <MissionsContent />; }
 *     }
 *
 * The content is drawn once the opening movement has settled, after 750 ms at the latest.
 *
 * The store of a module outlives its page, so that the page stands at once when it is opened again. A page that
 * `startsEmpty`, or that lies above another one of its kind, has a store of its own for each opening: so a screen says
 * `this.store`, and what it draws finds the store around it. What is being sent outlives the page in either case.
 */
export abstract class NativeLoader<P = object> extends Component<P, LoaderState> {
  isMount = false;
  state: LoaderState = { canRender: false };
  /** Given to everything that the screen draws. */
  readonly store?: ScreenStore<never> | ScreenStore;
  /** Nothing of what the page showed before: it is about one mission, quiz or colleague, and next time about another. */
  protected readonly startsEmpty: boolean = false;
  /** Somebody plays or writes here: nothing is renewed under their hands. */
  protected readonly skipsRefetchOnFocus: boolean = false;
  private sharedStore?: ScreenStore;
  private isFocused = false;
  private focusedAt = 0;
  private isEntered = false;
  private tabOnFocus?: string;
  /** What a screen listens to while it is mounted, each with the function that ends it. */
  protected cleanups: (() => void)[] = [];

  /** When the page comes, and when a link gives it other parameters. */
  onOpen?(): void;
  /** When somebody comes from elsewhere, such as another tab: closing a page above this one is no coming. */
  onEnter?(): void;
  /**
   * Each time the screen comes into focus, the first time included, and for other parameters. Whoever comes back to the
   * application comes to the page in front, unless they have come there within the last five minutes.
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

  /** For bases of several screens, which add what all of these do. */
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

  /** The tab in front, around this page. A page above all of them leaves it where it was. */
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
    const handleAppFocus = () => {
      if (!this.isFocused || this.skipsRefetchOnFocus) return;
      if (ageOf(this.focusedAt) >= staleTimeMs) this.activate();
      // What could not be renewed the last time is still old.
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
      onAppStateChange((state) => state === 'active' && handleAppFocus()),
    );
    // A screen whose module arrives late has missed its first "focus". Strict mode mounts twice, but only
    // the second mounting lives long enough to reach this.
    const timer = setTimeout(() => navigation.isFocused() && handleFocusEvent(), 0);
    this.cleanups.push(() => clearTimeout(timer));
  }

  renderAsync(content: ReactNode): ReactNode {
    return this.state.canRender && this.isMount ? content : null;
  }

  /** Empties what the given requests have stored in a slice. */
  cleanData(store: Pick<ScreenStore, 'dispatch'>, actions: readonly AnyRequest[], name: string): void {
    for (const record of clearingRecords(actions, name)) store.dispatch(record);
  }

  render(): ReactNode {
    const content = this.renderContent?.() ?? null;
    return this.renderAsync(this.store ? <Provider store={this.store as ScreenStore}>{content}</Provider> : content);
  }
}
