import type { Device } from './Device';
import { type Frame, Layout } from './layout';
import { addressOf, isPhoto, showPhoto } from './photos';
import { isScroller, Scrolling } from './scrolling';
import { TextFields } from './TextFields';
import type { Paragraph } from './texts';
import { boxIn, type Matrix, matrixOf, within } from './transforms';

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

interface Mounted {
  view: View;
  around?: View;
}

const textIn = (view: View): string =>
  view.kind === 'RCTRawText' ? String(view.props.text) : view.children.map(textIn).join('');

/** What a screen reader says of a view. */
export function wordsOf(view: View): string[] {
  const { accessibilityLabel, placeholder, title, text } = view.props;
  const isWhole = view.kind === 'RCTText' || (view.kind === 'RCTVirtualText' && view.props.role === 'link');
  const own = [accessibilityLabel, placeholder, title, isWhole ? textIn(view) : text];
  return [...new Set(own)].filter((words): words is string => typeof words === 'string' && words.trim() !== '');
}

const pressed = /^(button|imagebutton|tab|link|switch|checkbox|radio|menuitem)$/;
/** Such as "missions_COM_106" or "rejectDuel". */
const innerName = /^[A-Za-z]+(_\w+)+$|^[a-z]+([A-Z][a-z]+)+$/;

/** A button says its label, or else whatever stands on it. */
export const spoken = (view: View): string =>
  view.props.accessibilityLabel
    ? String(view.props.accessibilityLabel)
    : [...wordsOf(view), ...(view.kind === 'RCTText' ? [] : view.children.map(spoken))].join(' ').trim();

/** What one phone shows. */
export class Screen {
  private views: View[] = [];
  private send: Send = () => undefined;
  private readonly mounted = new Map<number, Mounted>();
  private layout: Layout;
  private isLaidOut = true;
  /** The page in front, by the tag of its stack. */
  private readonly fronts = new Map<number, View>();
  /** What animations have changed, of which the script hears nothing. */
  private readonly changes = new Map<number, Props>();
  readonly scrolling: Scrolling;
  readonly textFields: TextFields;
  /** What somebody is typing into. */
  private field: View | null = null;
  /** The address of what each picture shows. */
  private readonly photos = new Map<number, string | undefined>();
  /** What answers the finger that touches the screen. */
  private touched: View | null = null;

  constructor(private readonly device: Device) {
    this.layout = new Layout(device);
    this.scrolling = new Scrolling(device);
    this.textFields = new TextFields(device);
  }

  /** Whatever a screen reader finds, from the first to the last: of stacked pages only the top one. */
  visible(): View[] {
    const found: View[] = [];
    const walk = (view: View) => {
      if (view.kind === 'RCTRawText' || this.isHidden(view)) return;
      found.push(view);
      (view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children).forEach(walk);
    };
    this.views.forEach(walk);
    return found;
  }

  /** All views, also those out of sight. */
  all(): View[] {
    return [...this.mounted.values()].map(({ view }) => view);
  }

  /** The outermost views. */
  roots(): View[] {
    return this.views;
  }

  words(): string[] {
    return this.visible().flatMap(wordsOf);
  }

  /** What is wrong with the buttons for somebody who only hears them. */
  unlabelledButtons(): string[] {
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
      if (view) this.device.announcements.push(spoken(view));
    });
  }

  /** What somebody can type into. */
  fields(): View[] {
    return this.visible().filter(({ kind, props }) => /TextInput/.test(kind) && props.editable !== false);
  }

  /** Whether the keyboard is open. */
  isTyping(): boolean {
    return !!this.field;
  }

  /** What lies around a view, from the innermost on. */
  around({ tag }: View): View[] {
    const next = this.mounted.get(tag)?.around;
    return next ? [next, ...this.around(next)] : [];
  }

  /** A finger touches a view and leaves it. Answers whether anything has reacted. */
  press(view: View): boolean {
    return !!this.touch(view, 'topTouchEnd');
  }

  /** A finger touches a view and scrolls on. */
  brush(view: View): void {
    this.touch(view, 'topTouchCancel');
  }

  /** What somebody who is typing has to press twice, because the first press only closes the keyboard. */
  blockedByKeyboard(): string[] {
    const isButton = ({ props: { focusable, accessibilityState } }: View) =>
      focusable === true && !(accessibilityState as { disabled?: boolean } | undefined)?.disabled;
    const isDeaf = (view: View) => /ScrollView$/.test(this.touch(view, 'topTouchCancel')?.kind ?? '');
    return this.visible().filter(isButton).filter(isDeaf).map(spoken);
  }

  private touch(view: View, end: 'topTouchEnd' | 'topTouchCancel'): View | null {
    this.touched = null;
    const { x, y, width, height } = this.boxOf(view);
    const touch = {
      identifier: 0,
      target: view.tag,
      timestamp: Date.now(),
      pageX: x + width / 2,
      pageY: y + height / 2,
      locationX: width / 2,
      locationY: height / 2,
    };
    this.tell(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    const { touched } = this;
    this.tell(view, end, { ...touch, touches: [], changedTouches: [touch] });
    return touched;
  }

  type(view: View, text: string): void {
    this.tell(view, 'topFocus');
    this.textFields.moveCaret(view, this.textFields.of(view).text.length);
    this.textFields.edit(view, text, Infinity);
    this.tell(view, 'topEndEditing', { text });
    this.tell(view, 'topBlur');
  }

  tell(view: View, event: string, values: object = {}): void {
    if (event === 'topFocus') this.field = view;
    if (event === 'topBlur') this.field = null;
    // What has left the screen meanwhile hears nothing.
    if (!this.mounted.has(view.tag)) return;
    this.device.guard(() => this.send(view.owner, event, this.device.realm.copy({ target: view.tag, ...values })));
  }

  change(view: View, props: Props): void {
    this.changes.set(view.tag, { ...this.changes.get(view.tag), ...props });
    this.isLaidOut = false;
  }

  /** How a view looks by now: as the script has it, moved by the system. */
  looksOf(view: View): Props {
    return { ...view.props, ...this.changes.get(view.tag), ...this.device.movements.propsOf(view.tag) };
  }

  /** The phone has another size or other letters, as if it had been turned. */
  reshape(): void {
    this.layout.free();
    this.layout = new Layout(this.device);
    this.isLaidOut = false;
    this.layOut();
  }

  frameOf(view: View): Frame {
    this.layOut();
    return this.layout.frameOf(view);
  }

  /** The words of a text, as they stand on the screen. */
  paragraphOf(view: View): Paragraph {
    this.layOut();
    return this.layout.paragraphOf(view);
  }

  roomIn(view: View): Frame {
    this.layOut();
    return this.layout.roomIn(view);
  }

  /** Where a view lies on the screen, and how it is turned there. */
  matrixOf(view: View, isTurned = true): Matrix {
    const known = this.mounted.get(view.tag);
    const frame = this.frameOf(view);
    const { around } = known ?? {};
    // Whoever leaves out how views are turned also leaves out how far they are scrolled.
    const scrolled = around && isTurned && isScroller(around) ? this.scrolling.offsetOf(around) : { x: 0, y: 0 };
    const place: Matrix = [1, 0, 0, 1, frame.x - scrolled.x, frame.y - scrolled.y];
    const own = known && isTurned ? within(place, matrixOf(this.looksOf(known.view).transform, frame)) : place;
    return around ? within(this.matrixOf(around, isTurned), own) : own;
  }

  boxOf(view: View, isTurned = true): Frame {
    return boxIn(this.matrixOf(view, isTurned), this.frameOf(view));
  }

  /** Whoever asks first has the pages laid out. */
  private layOut() {
    if (this.isLaidOut) return;
    this.isLaidOut = true;
    const moved = this.layout.update(this.views, this.mounted, (view) => this.changes.get(view.tag));
    if (!moved.length) return;
    const around = this.field && this.device.platform === 'android' ? this.around(this.field) : [];
    const narrowed = around.find((view) => isScroller(view) && moved.includes(view));
    if (this.field && narrowed) this.scrolling.keepInSight(this.field, narrowed);
    this.device.after(() =>
      moved.forEach((view) => {
        const { insets } = this.device;
        if (view.props.onLayout) this.tell(view, 'topLayout', { layout: this.frameOf(view) });
        if (view.kind === 'RNCSafeAreaProvider') {
          this.tell(view, 'topInsetsChange', { insets, frame: this.boxOf(view) });
        }
      }),
    );
  }

  /** The page in front, also while a dialog covers it. */
  focusedScreen(): View | undefined {
    const stackIn = (views: View[]): View | undefined => {
      for (const view of views) {
        const found = view.kind === 'RNSScreenStack' ? view : stackIn(view.children);
        if (found) return found;
      }
      return undefined;
    };
    return stackIn(this.views)?.children.at(-1);
  }

  private isHidden(view: View): boolean {
    // What the system still moves into sight is there once it has come to rest, and the script knows.
    const { display, opacity, accessibilityElementsHidden, importantForAccessibility, activityState } = {
      ...view.props,
      ...this.changes.get(view.tag),
    };
    return (
      display === 'none' ||
      opacity === 0 ||
      accessibilityElementsHidden === true ||
      importantForAccessibility === 'no-hide-descendants' ||
      (view.kind === 'RNSScreen' && activityState === 0)
    );
  }

  private show(views: View[]) {
    this.views = views;
    this.mounted.clear();
    this.isLaidOut = false;
    const news = [() => this.layOut()];
    const walk = (view: View, around?: View) => {
      this.mounted.set(view.tag, { view, around });
      if (view.kind === 'RNSScreenStack') this.turn(view, news);
      if (isPhoto(view) && this.photos.get(view.tag) !== addressOf(view)) {
        this.photos.set(view.tag, addressOf(view));
        news.push(() => void showPhoto(this.device, view));
      }
      if (view.kind === 'ModalHostView') {
        this.device.reportError('React Native opens a window of its own. Use the Layer of ui-kit/base instead.');
      }
      view.children.forEach((child) => walk(child, view));
    };
    views.forEach((view) => walk(view));
    this.device.after(() => news.forEach((tell) => tell()));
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

  readonly places = {
    measure: (view: View, tell: Tell) => {
      const { x, y, width, height } = this.frameOf(view);
      const onScreen = this.boxOf(view);
      tell(x, y, width, height, onScreen.x, onScreen.y);
    },
    measureInWindow: (view: View, tell: Tell) => {
      const { x, y, width, height } = this.boxOf(view);
      tell(x, y, width, height);
    },
    measureLayout: (view: View, other: View, _fail: () => void, tell: Tell) => {
      const [{ x, y, width, height }, from] = [this.boxOf(view, false), this.boxOf(other, false)];
      tell(x - from.x, y - from.y, width, height);
    },
    getBoundingClientRect: (view: View, isTurned: boolean) => {
      const { x, y, width, height } = this.boxOf(view, isTurned);
      return [x, y, width, height];
    },
    getScrollPosition: (view: View) => {
      const { x, y } = this.scrolling.offsetOf(view);
      return [x, y];
    },
  };

  private command(view: View, name: string, values: unknown[] = []) {
    if (name === 'focus') this.readOut(view);
    if (name === 'blur') this.tell(view, 'topBlur');
    const now = this.mounted.get(view.tag)?.view ?? view;
    if (name === 'scrollTo') {
      const [x, y, isMovement] = values as [number, number, boolean];
      this.scrolling.scrollTo(now, { x, y }, isMovement);
    }
    if (name === 'scrollToEnd') this.scrolling.scrollTo(now, this.scrolling.endOf(now), !!values[0]);
    if (name === 'setTextAndSelection') {
      const [eventCount, text = null, start] = values as [number, string | null | undefined, number];
      this.textFields.correct(now, eventCount, text, start);
    }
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
    completeRoot: (window: number, views: View[]): void => void (window === this.device.window && this.show(views)),
    registerEventHandler: (send: Send): void => void (this.send = send),
    setIsJSResponder: (view: View, isTaken: boolean): void => void (this.touched ??= isTaken ? view : null),
    configureNextLayoutAnimation: () => undefined,
    sendAccessibilityEvent: (view: View, event: string): void => void (event === 'focus' && this.readOut(view)),
    dispatchCommand: (view: View, name: string, values: unknown[]): void => this.command(view, name, values),
    // React's own numbers, in the order of their urgency.
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: 32,
    unstable_IdleEventPriority: 268_435_456,
    unstable_getCurrentEventPriority: () => 32,
    ...this.places,
  };
}
