import type { Device } from './Device';

/** A native view, with what the application has told it. Each change makes another one with the same tag. */
export interface View {
  tag: number;
  kind: string;
  props: Readonly<Record<string, unknown>>;
  /** What React knows this view by: the receiver of its events. */
  owner: object;
  children: View[];
  /** Animations tell native objects from the script's own by this. */
  REANIMATED_MAGIC_KEY: true;
}

type Props = View['props'];
type Send = (owner: object, event: string, values: object) => void;
type Tell = (...numbers: number[]) => void;

export const size = { width: 390, height: 844 };
const frame = { x: 0, y: 0, ...size };
const { x, y, width, height } = frame;

/** Nothing is laid out here, so every view says that it lies where the screen does. */
export const places = {
  measure: (_view: View, tell: Tell) => tell(x, y, width, height, x, y),
  measureInWindow: (_view: View, tell: Tell) => tell(x, y, width, height),
  measureLayout: (_view: View, _other: View, _fail: () => void, tell: Tell) => tell(x, y, width, height),
  getBoundingClientRect: () => [x, y, width, height],
};

const isWindow = ({ kind }: View) => kind === 'RCTModalHostView';

const textIn = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textIn).join('');

/** What a screen reader says of a view. */
export function wordsOf(view: View): string[] {
  const { accessibilityLabel, placeholder, title, text } = view.props;
  const own = [accessibilityLabel, placeholder, title, view.kind === 'RCTText' ? textIn(view) : text];
  return [...new Set(own)].filter((words): words is string => typeof words === 'string' && words.trim() !== '');
}

const pressed = /^(button|imagebutton|tab|link|switch|checkbox|radio|menuitem)$/;
/** Such as "missions_COM_106" or "rejectDuel". */
const innerName = /^[A-Za-z]+(_\w+)+$|^[a-z]+([A-Z][a-z]+)+$/;

/** A button says its label, or else whatever stands on it. */
const spoken = (view: View): string =>
  view.props.accessibilityLabel
    ? String(view.props.accessibilityLabel)
    : [...wordsOf(view), ...view.children.map(spoken)].join(' ').trim();

/** What one phone shows. */
export class Screen {
  private views: View[] = [];
  private send: Send = () => undefined;
  private readonly mounted = new Set<number>();
  private readonly laidOut = new Set<number>();
  /** The page in front, by the tag of its stack. */
  private readonly fronts = new Map<number, View>();
  /** What animations have changed, of which the script hears nothing. */
  private readonly changes = new Map<number, Props>();
  /** What answers the finger that touches the screen. */
  private touched: View | null = null;
  /** What the script has scrolled by itself. */
  readonly scrolled = new Set<number>();

  constructor(private readonly device: Device) {}

  /** Whatever a screen reader finds, from the first to the last: of windows and of stacked pages only the top one. */
  visible(): View[] {
    let found: View[] = [];
    const windows: View[] = [];
    const walk = (view: View) => {
      if (view.kind === 'RCTRawText' || this.isHidden(view)) return;
      if (isWindow(view)) {
        windows.push(view);
        return;
      }
      found.push(view);
      (view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children).forEach(walk);
    };
    this.views.forEach(walk);
    for (let top = windows.pop(); top; top = windows.pop()) {
      const below = found;
      found = [top];
      top.children.forEach(walk);
      if (!found.some((view) => wordsOf(view).length)) found = below;
    }
    return found;
  }

  words(): string[] {
    return this.visible().flatMap(wordsOf);
  }

  /** What is wrong with the buttons for somebody who only hears them. */
  unheardButtons(): string[] {
    return this.visible().flatMap((view) => {
      const { accessibilityRole, role, testID } = view.props;
      if (!pressed.test(String(accessibilityRole ?? role))) return [];
      const words = spoken(view);
      if (!words) return [`a button says nothing (${String(testID ?? 'without a label')})`];
      return innerName.test(words) ? [`a button says "${words}"`] : [];
    });
  }

  find(words: string | RegExp): View | undefined {
    const isMeant = (text: string) => (typeof words === 'string' ? text.trim() === words : words.test(text));
    return this.visible().findLast((view) => [...wordsOf(view), String(view.props.testID ?? '')].some(isMeant));
  }

  /** A screen reader has been led to a view, and says how it stands by then. */
  private readOut({ tag }: View) {
    this.device.after(() => {
      const view = this.visible().find((one) => one.tag === tag);
      if (view) this.device.heard.push(spoken(view));
    });
  }

  /** What somebody can type into. */
  fields(): View[] {
    return this.visible().filter(({ kind, props }) => /TextInput/.test(kind) && props.editable !== false);
  }

  /** What lies around a view, from the innermost on. */
  around({ tag }: View): View[] {
    const pathTo = (views: View[]): View[] | undefined => {
      for (const view of views) {
        const path = view.tag === tag ? [] : pathTo(view.children);
        if (path) return view.tag === tag ? path : [...path, view];
      }
      return undefined;
    };
    return pathTo(this.views) ?? [];
  }

  /** A finger touches a view and leaves it. Answers whether anything has reacted. */
  press(view: View): boolean {
    return !!this.touch(view, 'topTouchEnd');
  }

  /** What somebody who is typing has to press twice, because the first press only closes the keyboard. */
  deafButtons(): string[] {
    const isButton = ({ props: { focusable, accessibilityState } }: View) =>
      focusable === true && !(accessibilityState as { disabled?: boolean } | undefined)?.disabled;
    const isDeaf = (view: View) => /ScrollView$/.test(this.touch(view, 'topTouchCancel')?.kind ?? '');
    return this.visible().filter(isButton).filter(isDeaf).map(spoken);
  }

  private touch(view: View, end: 'topTouchEnd' | 'topTouchCancel'): View | null {
    this.touched = null;
    const touch = {
      identifier: 0,
      target: view.tag,
      timestamp: Date.now(),
      // Nothing is laid out, but different views lie in different places.
      pageX: x,
      pageY: y + view.tag * 100,
      locationX: x,
      locationY: y,
    };
    this.tell(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    const { touched } = this;
    this.tell(view, end, { ...touch, touches: [], changedTouches: [touch] });
    return touched;
  }

  type(view: View, text: string): void {
    this.tell(view, 'topFocus');
    this.tell(view, 'topChange', { text, eventCount: 1 });
    this.tell(view, 'topEndEditing', { text });
    this.tell(view, 'topBlur');
  }

  tell(view: View, event: string, values: object = {}): void {
    // What has left the screen meanwhile hears nothing.
    if (!this.mounted.has(view.tag)) return;
    this.device.guard(() => this.send(view.owner, event, this.device.realm.copy({ target: view.tag, ...values })));
  }

  change(view: View, props: Props): void {
    this.changes.set(view.tag, { ...this.changes.get(view.tag), ...props });
  }

  /** The page in front, also while a window covers it. */
  frontPage(): View | undefined {
    const stackIn = (views: View[]): View | undefined => {
      for (const view of views) {
        const found = view.kind === 'RNSScreenStack' ? view : stackIn(view.children);
        if (found) return found;
      }
      return undefined;
    };
    return stackIn(this.views)?.children.at(-1);
  }

  private isHidden({ tag, kind, props }: View): boolean {
    const { display, opacity, accessibilityElementsHidden, importantForAccessibility, activityState } = {
      ...props,
      ...this.changes.get(tag),
    };
    return (
      display === 'none' ||
      opacity === 0 ||
      accessibilityElementsHidden === true ||
      importantForAccessibility === 'no-hide-descendants' ||
      (kind === 'RNSScreen' && activityState === 0)
    );
  }

  private show(views: View[]) {
    this.views = views;
    this.mounted.clear();
    const news: (() => void)[] = [];
    const walk = (view: View) => {
      this.mounted.add(view.tag);
      if (view.props.onLayout && !this.laidOut.has(view.tag)) {
        this.laidOut.add(view.tag);
        news.push(() => this.tell(view, 'topLayout', { layout: frame }));
      }
      if (view.kind === 'RNSScreenStack') this.turn(view, news);
      if (isWindow(view) && view.props.visible === false) news.push(() => this.tell(view, 'topDismiss'));
      view.children.forEach(walk);
    };
    views.forEach(walk);
    if (this.device.options.platform === 'ios') this.checkWindows(views);
    if (news.length) this.device.after(() => news.forEach((tell) => tell()));
  }

  /** An iPhone opens one window over another, but never shows a second one beside it. */
  private checkWindows(views: View[]) {
    const windowsIn = (all: View[]): View[] =>
      all.flatMap((view) => (isWindow(view) ? view : windowsIn(view.children)));
    const open = windowsIn(views).filter(({ props }) => props.visible !== false);
    if (open.length > 1) this.device.complain('A window was opened beside another one.');
    open.forEach(({ children }) => this.checkWindows(children));
  }

  /** Tells the pages of a stack which of them comes and which goes. */
  private turn(stack: View, news: (() => void)[]) {
    const [before, now] = [this.fronts.get(stack.tag), stack.children.at(-1)];
    if (!now || now.tag === before?.tag) return;
    this.fronts.set(stack.tag, now);
    const move = (page: View, way: string) => () => {
      this.tell(page, `topWill${way}`);
      this.tell(page, `top${way}`);
    };
    if (before) news.push(move(before, 'Disappear'));
    news.push(move(now, 'Appear'));
  }

  /** What the application draws with. */
  readonly manager = {
    createNode: (tag: number, kind: string, _root: number, props: Props | null, owner: object): View => ({
      ...{ tag, kind, props: props ?? {}, owner },
      children: [],
      REANIMATED_MAGIC_KEY: true,
    }),
    cloneNode: (view: View): View => ({ ...view }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: Props): View => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps(view: View, props: Props): View {
      return { ...view, props: { ...view.props, ...props }, children: [] };
    },
    createChildSet: (): View[] => [],
    appendChild(view: View, child: View): View {
      view.children.push(child);
      return view;
    },
    appendChildToSet: (all: View[], child: View): void => void all.push(child),
    completeRoot: (_root: number, views: View[]): void => this.show(views),
    registerEventHandler: (send: Send): void => void (this.send = send),
    setIsJSResponder: (view: View, isTaken: boolean): void => void (this.touched ??= isTaken ? view : null),
    configureNextLayoutAnimation: () => undefined,
    sendAccessibilityEvent: (view: View, event: string): void => void (event === 'focus' && this.readOut(view)),
    dispatchCommand: (view: View, command: string): void => {
      if (command === 'focus') this.readOut(view);
      if (command === 'scrollTo') this.scrolled.add(view.tag);
    },
    // React's own numbers, in the order of their urgency.
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: 32,
    unstable_IdleEventPriority: 268_435_456,
    unstable_getCurrentEventPriority: () => 32,
    ...places,
  };
}
