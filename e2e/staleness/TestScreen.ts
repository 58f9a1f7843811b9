import { type AnyPage, setScrolledDown, type NativeLoader, type ScreenStore } from '#/data/core';

type Event = 'focus' | 'blur' | 'transitionEnd';
export type ScreenClass = new (props: never) => NativeLoader<never>;

/** Returns the pages of a list. Some stores have one for each group, in an array. */
const listsIn = (value: unknown): AnyPage[] =>
  Array.isArray(value)
    ? value.map((entry: { Value?: AnyPage } | null) => entry?.Value ?? {})
    : [(value ?? {}) as AnyPage];

/** A screen with its real store and a simulated navigator. It never renders. */
export class TestScreen {
  private readonly listeners = new Map<Event, Set<() => void>>();
  private readonly screen: NativeLoader<never>;
  private isFocused = true;
  private isElsewhere = false;

  constructor(
    readonly name: string,
    Screen: ScreenClass,
    params: object | undefined,
    key = name,
  ) {
    const navigation = {
      isFocused: () => this.isFocused,
      addListener: (event: Event, listener: () => void) => {
        const listeners = this.listeners.get(event) ?? new Set();
        this.listeners.set(event, listeners.add(listener));
        return () => void listeners.delete(listener);
      },
      getState: () => ({ type: 'tab', index: 0, routes: [{ key: this.isElsewhere ? 'another tab' : 'its tab' }] }),
      getParent: () => undefined,
      setOptions: () => undefined,
    };
    this.screen = new Screen({ navigation, route: { key, name, params } } as never);
    this.screen.setState = () => undefined;
    this.screen.forceUpdate = () => undefined;
    this.screen.componentDidMount();
  }

  get store(): ScreenStore | undefined {
    return this.screen.store as ScreenStore | undefined;
  }

  get values(): Record<string, Record<string, unknown>> {
    return (this.store?.getState() ?? {}) as Record<string, Record<string, unknown>>;
  }

  /** Whether the store contains any data from the server. */
  get hasLoaded(): boolean {
    const blank = this.store?.createInstance();
    blank?.dispose();
    const heldIn = (values: unknown) =>
      JSON.stringify(values, (name, value: unknown) => (/^(actionStatuses|failedRequests)$/.test(name) ? null : value));
    return !!blank && heldIn(this.values) !== heldIn(blank.getState());
  }

  /** Scrolls all lists down to load their next pages. Returns false if all lists are complete. */
  fetchMore(): boolean {
    const lists = Object.values(this.values)
      .flatMap((slice) => Object.values(slice))
      .flatMap(listsIn);
    for (const list of lists) setScrolledDown(list, true);
    const unfinished = lists.filter((list) => list.HasNext);
    for (const list of unfinished) void this.store?.fetchNextPage(list);
    return unfinished.length > 0;
  }

  /** Simulates that the user opens another screen above this one, or another tab. */
  blur(isElsewhere = false): void {
    this.isFocused = false;
    this.isElsewhere = isElsewhere;
    this.emit('blur');
  }

  focus(): void {
    this.isFocused = true;
    this.isElsewhere = false;
    this.emit('focus');
  }

  close(): void {
    if (this.isFocused) this.blur();
    this.screen.componentWillUnmount();
  }

  private emit(event: Event): void {
    for (const listener of this.listeners.get(event) ?? []) listener();
  }
}
